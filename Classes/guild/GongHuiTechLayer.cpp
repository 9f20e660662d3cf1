/*
 * Shows the guild's level, experience and remaining donations in a window, from which a tap on an
 * entry leads to a research page. The server's reply is read into tech, and updataUserInfo writes
 * it from there to the labels, the meter and the open page. Window and page take turns: openPage
 * hides the window, and close brings it back. Donations from either end in donateTo, which opens
 * the dialog for one subject.
 */
#include "guild/GongHuiTechLayer.h"

#include "guild/DonationDialog.h"
#include "guild/GuildParts.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// Serves twice: as the tag of an entry that touched ignores, and in donateOnPage as the subject
// that gets a tip instead of the dialog.
constexpr int TO_COME = 0;
constexpr struct
{
    int page;
    const char* picture;
} ENTRIES[] = {{LABORATORY, "ui_shetuan_shiyanshiru.png"},
               {RED_PACKETS, "ui_shetuan_hongbaoru.png"},
               {TO_COME, "ui_shetuan_weikaiqiru.png"}};

constexpr Size WINDOW{800, 452};
// Heights are taken from the window's upper edge: 452 - 40 puts the level at 412, on one line with
// the donate button.
constexpr Vec2 LEVEL{340, WINDOW.height - 40};
constexpr Vec2 EXP{250, WINDOW.height - 75};
constexpr Vec2 DONATIONS{WINDOW.width - 80, WINDOW.height - 80};
constexpr Vec2 DONATE{WINDOW.width - 110, WINDOW.height - 40};
constexpr float FIELD_BOTTOM = 15, FIELD_HEIGHT = 340;
constexpr Rect LIST{20, 20, 760, 330};
constexpr float GAP = 8;

const TextStyle CAPTION{.color = {241, 195, 43}, .outline = {BLACK, 1}};
const TextStyle PLAIN{.outline = {BLACK, 1}};

// A caption that ends where its value begins.
Label* addFactAt(Node* parent, const char* caption, Vec2 at)
{
    parent->add(Label::create(lang(caption), CAPTION), {.at = at, .anchor = MIDDLE_RIGHT});
    return parent->add(Label::create("", PLAIN), {.at = at + Vec2{5, 0}, .anchor = MIDDLE_LEFT});
}
}

bool GongHuiTechLayer::init()
{
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_yanjiouyuan.png",
                                                    .ground = "ghbg.png",
                                                    .window = WINDOW,
                                                    .resources = ScreenLook::GUILD});
    window = frame.window;
    window->add(Sprite::create("ui_shetuanzhuye.png"), {.at = {0, WINDOW.height}, .anchor = TOP_LEFT});
    level = addFactAt(window, "ghjm65", LEVEL);
    exp = window->add(Meter::create(WIDE_GUILD_METER), {.at = EXP, .anchor = MIDDLE_LEFT});
    donations = addFactAt(window, "ghjm67", DONATIONS);
    window->add(createTextButton("ghjm66", ORANGE_BUTTON, button(this, [this] { donateTo(GuildTech::GUILD); })),
                {.at = DONATE});
    addEntries();
    // The holder's origin is the middle of the window, so a page needs only a centred anchor to
    // lie where the window was.
    pages = add(Node::create(), {.at = frame.origin + WINDOW.center()});
    takeTouches({this, &GongHuiTechLayer::touched});
    // Comes last, as the answer is written into the labels and the meter made above.
    ask([] { message->sendGHTechInfo(); });
    return true;
}

void GongHuiTechLayer::addEntries()
{
    addField(window, FIELD_BOTTOM, FIELD_HEIGHT);
    entries = window->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    std::vector<Node*> rows;
    for (const auto& [page, picture] : ENTRIES)
    {
        rows.push_back(Sprite::create(picture));
        rows.back()->setTag(page);
    }
    entries->stack(rows, GAP, 0);
}

// --- What the player does

void GongHuiTechLayer::touched(const Touch& touch)
{
    // The entries are still there behind an open page, so a tap counts for them only while page is
    // null.
    const Node* entry = page ? nullptr : entries->tappedRow(touch);
    if (entry && entry->tag() != TO_COME)
        openPage(entry->tag());
}

// Also rebuilds the page that is open already. The number is passed by value, so it outlasts the
// old node from whose tag it came.
void GongHuiTechLayer::openPage(int number)
{
    if (page)
        page->removeFromParent();
    window->setVisible(false);
    page = pages->add(createTechPage(tech, TechPage(number), button(this, &GongHuiTechLayer::donateOnPage)),
                      {.anchor = CENTER, .tag = number});
}

void GongHuiTechLayer::donateOnPage(Node* item)
{
    // A button carries DONATE_TO plus its subject; a tag of exactly DONATE_TO leaves 0, which is
    // TO_COME.
    if (const int subject = item->tag() - DONATE_TO; subject != TO_COME)
        donateTo(subject);
    else
        showTips(lang("itemjump1001"));
}

void GongHuiTechLayer::donateTo(int subject)
{
    openPopup(DonationDialog::create(tech, subject));
}

void GongHuiTechLayer::close()
{
    if (!page)
        return HttpDelegate::close();
    page->removeFromParent();
    // touched, close and updataUserInfo all take a non-null page for an open one, so the pointer
    // has to go with the node.
    page = nullptr;
    window->setVisible(true);
}

// --- What the server answers

void GongHuiTechLayer::answered(Package& reply)
{
    if (tech.read(reply))
        updataUserInfo();
}

// --- What it shows

void GongHuiTechLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    level->setText(formatText(lang("jibie"), tech.subjects[GuildTech::GUILD].level));
    tech.showExp(GuildTech::GUILD, exp);
    donations->setText(formatText("%d/%d", tech.donationsLeft(), GuildTech::DONATIONS));
    // The open page was built from the former numbers; building it anew under its own tag brings
    // in the new ones.
    if (page)
        openPage(page->tag());
}
