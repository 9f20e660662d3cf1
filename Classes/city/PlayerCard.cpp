/*
 * Reads another player from a reply, draws them as a field with head, facts and pets, and opens
 * their card on request. showPlayerCard lays an unseen CardRequest over the screen and sends the
 * question through it. When the answer comes, the request closes itself and either shows the error
 * or opens the card made from the reply.
 */
#include "city/PlayerCard.h"

#include "city/ShowPlayerLayer.h"
#include "items/PlayerLabels.h"
#include "player/GameUser.h"
#include "player/IconParts.h"
#include "ui/Colors.h"
#include "ui/HttpDelegate.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size FIELD{435, 180};
constexpr float SMALL = 0.65f; // heads and pets

constexpr Vec2 LINES{75, 120}; // the first one's left end
constexpr Vec2 LINE_STEP{150, 30};
constexpr float LINE_WIDTHS[] = {140, 200}; // in the two columns
constexpr Vec2 PETS{40, 40};
constexpr float PET_STEP = 70;
constexpr int POSITIONS = 6; // in a formation

const TextStyle NAME{.size = 25, .color = {255, 200, 93}};
const TextStyle VIP{.size = 25, .color = {255, 255, 0}};
const TextStyle LINE{.size = 22, .color = Colors::PLAIN};

void addLines(Node* field, const OtherPlayer& player, const std::string& lastLine)
{
    const std::string lines[] = {lang("jjcjm010") + IntToStr(player.level), lang("jjcjm013") + IntToStr(player.power),
                                 lang("jjcjm012") + IntToStr(player.firstValue), lastLine};
    for (int i = 0; const std::string& text : lines)
    {
        // Two lines to a row, from left to right: the last one, i = 3, starts at 75 + 150 = 225
        // and y = 120 - 30 = 90, and may be 200 wide, which ends at 425 of the field's 435.
        const Vec2 at = LINES + Vec2{LINE_STEP.x * float(i % 2), -LINE_STEP.y * float(i / 2)};
        shrinkToWidth(field->add(Label::create(text, LINE), {.at = at, .anchor = MIDDLE_LEFT}), LINE_WIDTHS[i % 2]);
        ++i;
    }
}

// Side by side, also where a position between them is free.
void addPets(Node* field, const OtherPlayer& player)
{
    // The map goes through the positions in rising order. Pets at 2 and 5 stand at x = 40 and 110;
    // six of them reach 390.
    Vec2 at = PETS;
    for (const auto& [position, pet] : player.pets)
    {
        // Skipped before the step to the right, so it leaves no gap.
        if (position < 1 || position > POSITIONS)
            continue;
        field->add(createPet(pet), {.at = at, .scale = SMALL});
        at.x += PET_STEP;
    }
}

// Lies unseen on the screen while the server looks for the player, and gives way to the card.
class CardRequest : public HttpDelegate
{
public:
    static CardRequest* create() { return make<CardRequest>(); }

    // The screen is looked up before closePopup(), while the request still lies on it. If no card
    // can be made from the reply, nothing opens.
    void requestFinished(Package* reply, std::string errorKey) override
    {
        BaseLayer* screen = screenOf(this);
        closePopup();
        if (!errorKey.empty())
            screen->showTips(lang(errorKey));
        else if (ShowPlayerLayer* card = ShowPlayerLayer::createShowPlayerLayer(reply))
            screen->openPopup(card);
    }
    // Closes as well, or the unseen popup would stay on the screen.
    void requestFailed(HttpOrder) override { closePopup(); }
};
}

OtherPlayer readPlayer(Package& reply)
{
    // Values in braces are read from left to right, so the order of OtherPlayer's fields is the
    // order in the reply. Moving a field there would mix up the values.
    OtherPlayer player{reply.getInt(), reply.getUTF8(), reply.getInt(), reply.getInt(), reply.getInt(),
                       reply.getInt(), reply.getInt(),  reply.getInt(), reply.getUTF8()};
    reply.getList([&] {
        // Id and position come first in the reply and are read ahead, because the right side of
        // the assignment is evaluated before the index. A position that comes twice keeps the
        // later pet.
        const int id = reply.getInt();
        const int position = reply.getByte();
        player.pets[position] = {id, reply.getInt(), reply.getByte(), reply.getByte()};
    });
    return player;
}

// A pet without a picture of its own, as readPlayer leaves them all, gets its icon by id.
Node* createPet(const FormationPet& pet)
{
    if (pet.head.empty())
        return user->getPetSprite(IntToStr(pet.id), pet.level, pet.star, pet.quality);
    return IconParts::createHead(*user, pet.head, pet.level, pet.star, pet.quality);
}

Node* createPlayerCard(const OtherPlayer& player, const std::string& lastLine)
{
    Node* field = NineSlice::create("ui_shurukuang.png", FIELD);
    field->add(createPlayerHead(player.head), {.at = {35, 140}, .scale = SMALL});
    const Node* name = field->add(Label::create(user->getShowPlayerName(player.name, player.server), NAME),
                                  {.at = {75, 155}, .anchor = MIDDLE_LEFT});
    // Follows the name: after one 100 wide it starts at 90 + 100 = 190, which leaves 15 between
    // them.
    field->add(Label::create(formatText("VIP%d", player.vip), VIP),
               {.at = {90 + name->width(), 155}, .anchor = MIDDLE_LEFT});
    addLines(field, player, lastLine);
    addPets(field, player);
    return field;
}

// The request is opened before it asks, as it finds its screen by lying on it.
void showPlayerCard(BaseLayer* screen, uint64_t player)
{
    if (player == user->playerID)
        return;
    CardRequest* request = CardRequest::create();
    screen->openPopup(request);
    request->ask([player] { message->sendShowPlayer(player); });
}
