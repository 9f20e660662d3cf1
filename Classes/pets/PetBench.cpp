/*
 * Builds a screen around one pet: a strip to choose it from, its figure, tabs, and a pane for the
 * open tab. `chosenPet` is what they share. Touches and buttons lead to selectPet() or
 * selectTab(), which put a new pane in place of the old one, or are passed on to the pane, as are
 * the server's replies. Changed data comes in through updataUserInfo(), which redraws the parts
 * where they are. openWithPet() has to come before these, since it builds the parts.
 */
#include "pets/PetBench.h"

#include "pets/PetShowLayer.h"
#include "pets/PetStrip.h"
#include "player/GameUser.h"
#include "ui/ScreenFrame.h"
#include "ui/Utils.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr int MENU = 9; // in which guided steps find the tabs
constexpr uint8_t SHADE = 127;

constexpr float BAND = 53; // above all else
constexpr float HALF_HEIGHT = 244;
constexpr Size FRAME{920, 515};
constexpr float FRAME_X = 148;
constexpr float STRIP_X = 24;
constexpr float FIGURE_DROP = 415; // from the frame's upper edge to the pet's feet
}

// --- Panes

void BenchPane::refill()
{
    // The menu goes with the other children, so it is made anew before fill(), which may put
    // buttons there; z 1 keeps it above what is added without a z.
    removeChildren();
    menu = add(Menu::create(), {.z = 1});
    fill();
}

void BenchPane::pressed(int button)
{
    if (auto* item = menu->child<MenuItem>(button))
        item->press();
}

PetBench* BenchPane::bench() const
{
    return dynamic_cast<PetBench*>(screen());
}

const std::string& BenchPane::petID() const
{
    return bench()->petID();
}

// --- Opening

std::string PetBench::usualPet()
{
    // A 0 from here leads to the first pet owned, and without pets to an empty ID.
    if (const int strongest = user->getMaxPowerInEmbattleID())
        return IntToStr(strongest);
    const ValueVector pets = user->getOwnerOrderPetVec();
    return pets.empty() ? "" : pets[0].asString();
}

bool PetBench::init()
{
    setTag(look.tag);
    takeTouches({this, &PetBench::touched});
    return true;
}

void PetBench::openWithPet(const std::string& petID, int tab)
{
    chosenPet = petID;
    addFrame();
    fillTabs();
    showFigure();
    // An empty lock means open. A wanted tab that is locked or unknown gives way to the first open
    // one; when all are locked, no pane is shown.
    const auto open = std::ranges::find(tabList, "", &TabBar::Tab::lock);
    if (!selectTab(tab) && open != tabList.end())
        selectTab(open->tag);
    checkTutorial();
}

float PetBench::top() const
{
    // With a height of 640, (640 - 53) / 2 is 293.5, cut to 293, and 244 more give 537. The cut
    // keeps the result a whole number.
    return std::trunc((Director::windowSize().height - BAND) / 2) + HALF_HEIGHT;
}

void PetBench::addFrame()
{
    const ScreenFrame screen = addScreenFrame(this, {.title = look.title,
                                                     .shade = SHADE,
                                                     .back = button(this, &PetBench::close),
                                                     .menuTag = MENU,
                                                     .backTag = look.backTag});
    menu = screen.menu;
    const Vec2 corner{FRAME_X + look.shift, top() - FRAME.height};
    Node* frame = Utils::CreateBG(this, corner, FRAME);
    Sprite* ground = frame->add(Sprite::create("ui_jinglingdadi.png"), {.at = FRAME.center()});
    ground->setScale(scaleToWidth(ground, FRAME.width - 20), 1);
    add(NineSlice::create("ui_neirongdikuang.png", look.pane.size()),
        {.at = corner + look.pane.origin(), .anchor = BOTTOM_LEFT});

    strip = add(PetStrip::create(redTips, look.headTip), {.at = {STRIP_X + look.shift, top() - 2 * HALF_HEIGHT}});
    strip->fill(chosenPet);
    strip->reveal(chosenPet);
}

// --- What is chosen

void PetBench::fillTabs()
{
    tabList = createTabs();
    tabs.fill(menu, tabList, {.at = Vec2{FRAME_X + look.shift, top()} + look.tabs, .step = {look.tabStep, 0}});
}

void PetBench::selectPet(const std::string& petID)
{
    // Set first, since the tabs, the figure and the new pane are made for chosenPet.
    chosenPet = petID;
    strip->choose(petID);
    fillTabs(); // their red dots are the pet's
    showFigure();
    selectTab(tabs.selected());
}

bool PetBench::selectTab(int tag)
{
    const auto tab = std::ranges::find(tabList, tag, &TabBar::Tab::tag);
    // Neither an unknown tag nor a locked tab changes what is shown.
    if (tab == tabList.end())
        return false;
    if (!tab->lock.empty())
    {
        showTips(tab->lock);
        return false;
    }
    tabs.select(tag);
    if (shownPane)
        shownPane->removeFromParent();
    // Added and sized before refill(): a pane finds its pet through the screen it is on, and may
    // place things by its own width.
    shownPane = add(createPane(tag), {.at = Vec2{FRAME_X + look.shift, top() - FRAME.height} + look.pane.origin()});
    shownPane->setSize(look.pane.size());
    shownPane->refill();
    return true;
}

void PetBench::showFigure()
{
    if (shownFigure)
        shownFigure->removeFromParent();
    shownFigure =
        add(PetShowLayer::createPetInfo(chosenPet, PetShowLayer::HIGH), {.at = {look.figure, top() - FIGURE_DROP}});
}

void PetBench::touched(const Touch& touch)
{
    // The figure doesn't use up the touch; the pane comes next, and only what it leaves goes to
    // the tabs and then to the strip.
    if (shownFigure->isTouchPet(touch))
        shownFigure->playSpineAnim("attack");
    if (shownPane && shownPane->touched(touch))
        return;
    if (const int tab = tabs.chosenAt(touch); tab != NO_TAG)
        selectTab(tab);
    else if (const std::string petID = strip->tappedPet(touch); !petID.empty())
        selectPet(petID);
}

void PetBench::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == look.backTag)
        return close();
    if (tabs.item(sender->tag()))
        selectTab(sender->tag());
    else if (shownPane)
        shownPane->pressed(sender->tag());
}

// --- After a change

void PetBench::rebuild()
{
    fillTabs(); // a new level may have opened one
    strip->fill(chosenPet);
    // The figure is brought up to date and not replaced, unlike in selectPet().
    shownFigure->updataInfoByLvUp();
    shownFigure->updataInfoByStarUp();
    refillPane();
}

void PetBench::refillPane()
{
    if (shownPane)
        shownPane->refill();
}

void PetBench::showGrowth()
{
    updataUserInfo();
    // After updataUserInfo(), which has filled the strip anew.
    strip->reveal(chosenPet);
}

bool PetBench::petHasGrown()
{
    showGrowth();
    return checkTutorial();
}

void PetBench::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    rebuild();
}

// --- What the server answers

void PetBench::requestFinished(Package* reply, std::string errorKey)
{
    HttpDelegate::requestFinished(reply, errorKey);
    if (!errorKey.empty())
        refillPane(); // what it had only tried is taken back
}

void PetBench::answered(Package& reply)
{
    if (shownPane)
        shownPane->answered(reply);
}

void PetBench::requestFailed(HttpOrder command)
{
    HttpDelegate::requestFailed(command);
    // Without an answer, the pane also goes back to the stored data.
    refillPane();
}
