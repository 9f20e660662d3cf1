/*
 * Shows the levels of one chapter as a scrolling list and passes taps in it to the callback.
 * open() collects the levels, builds a row for each and tags the open ones with their index in
 * levels. Through this tag a tapped row leads back to its level, and row() finds a row again.
 */
#include "campaign/LevelList.h"

#include "guide/Tutorial.h"
#include "player/GameUser.h"
#include "ui/BaseLayer.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Rect LIST{10, 20, 425, 495};
constexpr float GAP = 6;
constexpr float FIRST_WAIT = 0.2f, NEXT_WAIT = 0.1f, GROWTH = 0.15f; // seconds
constexpr float OPENING = 0.2f;
const TextStyle TITLE{.size = 23, .outline = {{106, 66, 42}, 1}};

// Those that follow each other from the chapter's first one on.
ValueVector levelsOf(int chapter)
{
    ValueVector levels;
    const ValueMap all = user->getBaseLevelMap();
    // The ids of a chapter must be consecutive. If it starts at 21 and 31 belongs to another
    // chapter, the list holds 21 to 30; a gap in the ids would end it early.
    int id = user->getBaseRaidMap()[IntToStr(chapter)]["last_combat"].asInt();
    for (;; ++id)
    {
        const Value& level = all[IntToStr(id)];
        if (level.isNone() || level["campaign"].asInt() != chapter)
            return levels;
        levels.push_back(level);
    }
}
}

LevelList* LevelList::create(Callback<void(const Tapped&)> tapped)
{
    return make<LevelList>(std::move(tapped));
}

bool LevelList::init()
{
    setSize(SIZE);
    setAnchor(CENTER);
    setVisible(false);
    Utils::CreateBG(this, 0, 0, int(SIZE.width), int(SIZE.height), 10);
    title = add(Label::create("", TITLE), {.at = {SIZE.width / 2, 529}});
    list = add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    onTouch({.began = [this](const Touch& touch) { return isOpen() && contains(touch); },
             .ended =
                 [this](const Touch& touch) {
                     const BaseLayer* screen = screenOf(this);
                     // Asked again, as the list may have closed or the buttons may have been
                     // disabled since the touch began.
                     if (isOpen() && screen && screen->buttonsEnabled)
                         tapped(list->tapped(touch));
                 },
             .cancelled = [](const Touch&) {}});
    return true;
}

void LevelList::open(int chapterID, bool popsIn)
{
    chapter = chapterID;
    levels = levelsOf(chapterID);
    const Value& row = user->getBaseRaidMap()[IntToStr(chapterID)];
    title->setText(lang(row["name"].asString()));

    std::vector<Node*> rows;
    for (const Value& level : levels)
    {
        rows.push_back(LevelRow::create(level, row));
        if (user->getLevelIsActivity(level["levelID"].asString()))
            rows.back()->setTag(int(rows.size()) - 1);
    }
    // The order matters: lastOpen() looks through the rows that stack() has put in, and popIn()
    // later reads the offset to find those in view.
    list->stack(rows, GAP);
    reveal(lastOpen());

    // Ends a closing run that is still under way, which would shrink the new list and make it
    // vanish.
    stopActions();
    setVisible(true);
    setScale(1);
    // During the tutorial the list stands at full size at once.
    if (tutorial->isActive())
        return;
    setScale(0.1f);
    run(backOut(scaleTo(OPENING, 1)));
    if (popsIn)
        popIn();
}

// Only what is in view.
void LevelList::popIn()
{
    float wait = FIRST_WAIT;
    for (const Ref<Node>& row : list->container()->children())
    {
        // The row's lower edge as seen in the list. It is read before the row is scaled to 0.
        const float bottom = row->box().y + list->offset().y;
        if (bottom + row->height() <= 0 || bottom >= list->height())
            continue;
        row->setScale(0);
        row->run({delay(wait), backOut(scaleTo(GROWTH, 1))});
        // Rows out of view take no turn, so the visible ones start after 0.2, 0.3, 0.4 seconds and
        // so on.
        wait += NEXT_WAIT;
    }
}

void LevelList::close()
{
    // Comes first, so that the shrinking list no longer takes touches.
    chapter = 0;
    stopActions();
    run({scaleTo(OPENING, 0.1f), vanish()});
}

// --- The levels

Value LevelList::level(int index) const
{
    return levels[index];
}

int LevelList::indexOf(int levelID) const
{
    for (int i = 0; i < levels.size(); ++i)
        if (levels[i]["levelID"].asInt() == levelID)
            return i;
    return NO_TAG;
}

int LevelList::lastOpen() const
{
    int last = NO_TAG;
    for (const Ref<Node>& row : list->container()->children())
        last = std::max(last, row->tag());
    return last;
}

LevelRow* LevelList::row(int index) const
{
    // Locked rows have no tag, so a search for NO_TAG must not be made: it could find one of them.
    return index < 0 ? nullptr : list->container()->child<LevelRow>(index);
}

void LevelList::choose(int index)
{
    for (int i = 0; i < levels.size(); ++i)
        if (LevelRow* row = this->row(i))
            row->setChosen(i == index);
}

void LevelList::reveal(int index)
{
    list->reveal(row(index));
}
