/*
 * Fills a panel with a scrolling grid of pictures, the portraits first and then pets, and sends
 * the tapped one to the server. Each cell carries its head's number as its tag, and this number
 * leads from the tap through touched and choose into the request. The choice waits in chosenHead
 * until the answer comes; only then does it enter the player's record, and the hub and the screen
 * beneath are refreshed.
 */
#include "city/HeadDialog.h"

#include "city/MainCity.h"
#include "player/GameUser.h"
#include "player/IconParts.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int CLOSE = 7;
constexpr Size PANEL{625, 364};
constexpr Rect LIST{12, 14, 601, 290};

constexpr int COLUMNS = 5;
constexpr float GAP = 12; // between the rows
constexpr float EDGE = 7; // above the first and below the last

constexpr int PORTRAITS = 2;

// Pets that the player doesn't own are grey, but for the colour of their quality.
Node* createPet(const std::string& id)
{
    const bool owned = user->isUserHasPet(id);
    const ValueMap pet = (owned ? user->getUserPetsMap() : user->getBasePetDataMap())[id].asMap();
    Node* icon = user->getPetSpritePure(pet, pet["quality"].asInt());
    SetNodeGray(icon, !owned);
    SetNodeGray(icon->child(IconParts::HEAD_TAG), !owned);
    return icon;
}

Node* createCell(int head)
{
    Node* cell = Sprite::create("ui_jingling_1.png");
    // Numbers up to PORTRAITS stand for portraits, higher ones for pets: 2 gives the second
    // portrait, 3 is looked up as pet "3".
    cell->add(head <= PORTRAITS ? user->getUserHead(head) : createPet(IntToStr(head)), {.at = cell->size().center()});
    cell->setTag(head);
    return cell;
}

std::vector<int> offeredHeads()
{
    std::vector<int> heads;
    for (int portrait = 1; portrait <= PORTRAITS; ++portrait)
        heads.push_back(portrait);
    for (const auto& [id, pet] : user->getBasePetDataMap())
        if (pet["show_pet"].asInt() == 1)
            heads.push_back(pet["petID"].asInt());
    return heads;
}
}

bool HeadDialog::init()
{
    Node* panel = addPanel(this, {.size = PANEL,
                                  .title = "ui_xbiaoti_genghtoux.png",
                                  .titleDrop = 34,
                                  .corner = {8, 8},
                                  .closeTag = CLOSE,
                                  .shade = 178,
                                  .growth = 0});
    addField(panel, LIST);
    heads = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});

    std::vector<Node*> cells;
    for (const int head : offeredHeads())
        cells.push_back(createCell(head));
    heads->stackInColumns(COLUMNS, cells, GAP, EDGE);
    takeTouches({this, &HeadDialog::touched});
    return true;
}

void HeadDialog::touched(const Touch& touch)
{
    if (const Node* cell = heads->tappedRow(touch))
        choose(cell->tag());
}

void HeadDialog::choose(int head)
{
    const std::string pet = IntToStr(head);
    // The grid also offers pets that the player lacks, so they are turned down here, before a
    // request is made.
    if (head > PORTRAITS && !user->isUserHasPet(pet))
        return showTips(formatText(lang("xtts141"), lang(user->getPetName(pet))));
    // Kept because answered doesn't read the choice from the reply.
    chosenHead = head;
    ask([head] { message->sendChangeHead(head); });
}

void HeadDialog::answered(Package&)
{
    user->headImage = chosenHead;
    if (MainCity* city = MainCity::getInstance())
        city->updataUserHead();
    // Looked up while the dialog is still in place; after close only this local is used, no
    // member.
    BaseLayer* screen = screenOf(this);
    close();
    screen->updataUserInfo();
}
