/*
 * Shows the guild's notice and, for those who can edit it, an unseen text field over a pencil.
 * What is typed goes from that field into notice and at once into the visible label. Nothing is
 * sent until close, which leaves directly if no typing began and otherwise sends the notice first.
 */
#include "guild/GuildNotice.h"

#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size PANEL{536, 310};
constexpr float FIELD_BOTTOM = 25, FIELD_HEIGHT = 238;
constexpr Vec2 SPEAKER{28, 212}, HEADING{50, 212};
constexpr Vec2 NOTICE{40, 190};
constexpr Vec2 PENCIL{476, 28};
constexpr Size PENCIL_SIZE{34, 34};
constexpr int LONGEST = 100; // characters

const TextStyle HEADING_TEXT{.size = 24, .outline = {BLACK, 1}};
const TextStyle NOTICE_TEXT{.size = 20, .outline = {BLACK, 1}, .maxWidth = 430};
const TextStyle UNSEEN{.color = {0, 0, 0, 0}, .box = PENCIL_SIZE}; // what is typed stands in the notice
}

bool GuildNotice::init()
{
    Node* field = addField(addPanel(this, {.size = PANEL, .title = "ui_biaotizi_gonggao.png", .growth = 0}),
                           FIELD_BOTTOM, FIELD_HEIGHT);
    field->add(Sprite::create("ui_ghhb_laba.png"), {.at = SPEAKER});
    field->add(Label::create(lang("gonggao01"), HEADING_TEXT), {.at = HEADING, .anchor = MIDDLE_LEFT});
    // An empty notice is replaced by a stock text in the label only; notice itself stays empty.
    text = field->add(Label::create(notice.empty() ? lang("xlsjm020") : notice, NOTICE_TEXT),
                      {.at = NOTICE, .anchor = TOP_LEFT});
    if (canEdit)
        addEditor(field);
    return true;
}

void GuildNotice::addEditor(Node* field)
{
    field->add(Sprite::create("ui_gonggaoxiugai_icon.png"), {.at = PENCIL});
    field->add(Label::create(lang("gonggao02"), HEADING_TEXT),
               {.at = PENCIL - Vec2{PENCIL_SIZE.width / 2 + 5, 0}, .anchor = MIDDLE_RIGHT});
    const TextInputEvents events{.began = {this, &GuildNotice::beginTyping},
                                 .changed = {this, &GuildNotice::typed},
                                 .ended = {this, &GuildNotice::endTyping}};
    // The field is as large as the pencil and fully transparent, so a tap on the pencil is a tap
    // on the field.
    editor = field->add(TextField::create("", UNSEEN, events), {.at = PENCIL, .tag = EDIT});
    editor->setMaxLength(LONGEST);
    takeTouches({this, [this](const Touch& touch) { editor->tapped(touch); }});
}

void GuildNotice::beginTyping()
{
    logLine("start edit");
    // Set as soon as typing begins, so close sends the notice even if no letter was changed.
    wasEdited = true;
}

void GuildNotice::typed()
{
    // The field starts out empty, so the first letter typed replaces the whole former notice.
    notice = editor->text();
    text->setText(notice);
}

// The next words replace these.
void GuildNotice::endTyping()
{
    logLine("end edit");
    editor->setText("");
}

void GuildNotice::close()
{
    if (!wasEdited)
        return closePopup();
    // The editor exists here, because only its own events set wasEdited. What is sent is notice,
    // so it doesn't matter that endTyping empties the field.
    editor->closeKeyboard();
    ask([this] { message->sendGHEditNotice(notice); });
}

// A notice that the server doesn't want keeps nobody here.
void GuildNotice::requestFinished(Package* reply, std::string errorKey)
{
    // Cleared for success and failure alike, so the next close takes the short way out and doesn't
    // send again.
    wasEdited = false;
    HttpDelegate::requestFinished(reply, errorKey);
}
