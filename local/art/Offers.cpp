#include "Kinds.h"

// What belongs to offers for diamonds or money: packs, cards, a fund.
namespace
{
// A light field with a sign before rays and a name above it.
void showcase(Brush& brush, const Box& box, const Colour& paint, const std::string& emoji, const std::string& name)
{
    brush.round(box, 16).fillDown(paint.lighter(0.1), paint.darker(0.55)).line(colour("ink"), 3);
    cairo_save(brush.cairo());
    cairo_clip(brush.cairo());
    const double side = box.w * 0.62;
    const Box thing{box.midX() - side / 2, box.y + 46 + (box.h - 46 - side) * 0.4, side, side};
    drawPart(brush, thing.inset(-side * 0.5), "rays", {"gold"});
    sign(brush, emoji, thing);
    cairo_restore(brush.cairo());
    brush.round(box.inset(2), 14).rim(colour("gold"), 2);
    letters(brush, name, {box.x + 8, box.y + 8, box.w - 16, 38}, {.size = 26, .outlineWidth = 4, .boldness = 1.4});
}

// The panel with three packs, the dearest on the right. Words: paint, title, text.
void packs(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "event", {picture.word(0), picture.word(1)});
    letters(brush, picture.word(2), {box.x, box.y + 75, box.w, 34},
            {.size = 21, .bottom = colour("cream"), .outlineWidth = 3, .boldness = 0.6});
    const struct
    {
        double middle;
        const char *paint, *sign, *name;
    } shown[] = {{140, "teal", "🎒", "新手礼包"}, {400, "purple", "🎁", "精英礼包"}, {660, "orange", "👑", "至尊礼包"}};
    for (const auto& pack : shown)
        showcase(brush, {pack.middle - 98, box.h - 346, 196, 265}, colour(pack.paint), pack.sign, pack.name);
}

// A pet for whoever recharges, and what it says beside it. Words: paint, title, text, the pet.
void petOffer(Brush& brush, const Box& box, const Picture& picture)
{
    std::vector<std::string> panel = picture.words;
    panel.erase(panel.begin() + 2);
    drawPart(brush, box, "event", panel);
    letters(brush, picture.word(2), {box.w * 0.45, 84, box.w * 0.52, 60}, {.size = 28, .outlineWidth = 4});
}

// An event whose animal looks over the panel's edge.
void mascot(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "event", {picture.word(0), picture.word(1)});
    sign(brush, picture.word(2), {box.x + 130, box.y + 6, 90, 90});
}

// Words: paint, sign, text.
void mainPrize(Brush& brush, const Box& box, const Picture& picture)
{
    constexpr double NAME = 46;
    drawPart(brush, {box.x, box.y, box.w, box.h - NAME + 12}, "prize", picture.words);
    drawPart(brush, {box.x, box.bottom() - NAME, box.w, NAME}, "title", {"gold", picture.word(2)});
}

// Two month cards.
void monthCards(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "podium", picture.words);
    const struct
    {
        double middle;
        const char *paint, *name, *atOnce;
    } shown[] = {{188, "blue", "25元月卡", "立得250钻石"}, {446, "orange", "88元月卡", "立得880钻石"}};
    for (const auto& card : shown)
    {
        showcase(brush, {card.middle - 115, 24, 230, 262}, colour(card.paint), "💎", card.name);
        letters(brush, card.atOnce, {card.middle - 107, 244, 214, 34},
                {.size = 22, .bottom = colour("cream"), .outlineWidth = 3});
        brush.round({card.middle - 115, 294, 230, 82}, 10).fill(colour("ink").fade(0.45));
    }
}

// What an activity says of itself, above the room for its list. Words: paint, sign, two lines of text.
void banner(Brush& brush, const Box& box, const Picture& picture)
{
    const Colour paint = picture.shade(0, "wine");
    brush.round(box.inset(2), 14)
        .fillDown(paint.darker(0.1), paint.mix(colour("night"), 0.7))
        .line(colour("ink"), 3)
        .rim(colour("gold"), 2);
    if (picture.word(1).empty())
        return;
    const Box thing{box.x + 34, box.y + 18, 140, 140};
    drawPart(brush, thing.inset(-14), "glow", {"gold"});
    sign(brush, picture.word(1), thing);
    const Box text{thing.right() + 10, box.y + 24, box.right() - thing.right() - 40, 60};
    letters(brush, picture.word(2), text, {.size = 42, .outlineWidth = 5, .boldness = 1.8});
    letters(brush, picture.word(3), text.moved(0, 58), {.size = 22, .bottom = colour("cream"), .outlineWidth = 3});
}

// The same with fields for the two dates and the words of an event.
void proclamation(Brush& brush, const Box& box, const Picture& picture)
{
    drawPart(brush, box, "banner", picture.words);
    const auto field = [&](const Box& place) {
        brush.round(place, 12).fill(colour("ink").fade(0.4)).rim(colour("gold").fade(0.5), 1.5);
    };
    field({box.x + 22, box.bottom() - 290, box.w - 44, 36});
    field({box.x + 84, box.bottom() - 214, box.w - 168, 176});
    sign(brush, "🎈", {box.x + 14, box.bottom() - 130, 84, 110}, -0.2);
    sign(brush, "🎊", {box.right() - 106, box.bottom() - 118, 92, 92}, 0.1);
}

// A card for a month, on which its price stands.
void monthCard(Brush& brush, const Box& box, const Picture& picture)
{
    const Box card{box.x + 2, box.y + box.h * 0.16, box.w - 4, box.h * 0.68};
    const Colour paint = picture.shade(0, "blue");
    brush.round(card, 8)
        .fillDown(paint.lighter(0.35), paint.darker(0.25))
        .line(colour("ink"), 2)
        .rim(colour("gold"), 2);
    sign(brush, "💎", {card.x + 3, card.y + 3, card.h * 0.5, card.h * 0.5});
    letters(brush, picture.word(1), {card.x + 4, card.y + card.h * 0.28, card.w - 8, card.h * 0.7},
            {.size = card.h * 0.5, .outlineWidth = 3});
}
}

const Kinds& offerKinds()
{
    static const Kinds kinds = {
        {"packs", packs},               // paint, title, text
        {"pet-offer", petOffer},        // paint, title, text, a pet
        {"mascot", mascot},             // paint, title, sign
        {"main-prize", mainPrize},      // paint, sign, text
        {"month-cards", monthCards},    // paint
        {"month-card", monthCard},      // paint, price
        {"banner", banner},             // paint, sign, two lines of text
        {"proclamation", proclamation}, // the same
    };
    return kinds;
}
