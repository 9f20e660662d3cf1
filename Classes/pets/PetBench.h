#pragma once

#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"
#include "ui/Pane.h"
#include "ui/TabBar.h"

class PetBench;
class PetShowLayer;
class PetStrip;

// What one tab of the bench shows of the chosen pet. It is there as long as pet and tab stay chosen, and is filled anew
// after every change.
//
//     void StarPane::answered(Package& reply)
//     {
//         ...read all, then: if (!reply.complete()) return;
//         user->changePet(petID(), ...);
//         bench()->petHasGrown(); // this pane is filled anew, too
//         bench()->figure()->celebrate("shengxingchenggong_1.png");
//     }
class BenchPane : public Pane
{
public:
    void refill();
    void pressed(int button) override; // one of buttons()

protected:
    virtual void fill() = 0; // an empty pane, from the pet's record

    PetBench* bench() const;
    const std::string& petID() const;
    Menu* buttons() const { return menu; } // lie above all else on the pane

private:
    Menu* menu = nullptr;
};

// A screen that makes one pet at a time stronger (PetLvup, PetEquip): heads to choose it from, the pet itself, and
// beside it a pane for each of some tabs.
class PetBench : public HttpDelegate
{
public:
    bool init() override;
    static std::string usualPet(); // for who comes without one: the strongest; empty if the player has none

    // Right after create(). A tab that is locked tells why and gives way to the first one that is open.
    void openWithPet(const std::string& petID, int tab);

    virtual void selectPet(const std::string& petID);
    bool selectTab(int tag); // false: locked, the player has been told
    virtual void rebuild();  // strip, figure and pane, from the pet's record
    void showGrowth();       // of the chosen pet: everywhere, with its head in the middle of the strip
    bool petHasGrown();      // the same; true: a guided step has begun

    const std::string& petID() const { return chosenPet; }
    PetShowLayer* figure() const { return shownFigure; }

    void clickButton(Node* sender) override; // by the guide
    void updataUserInfo() override;
    void buyItemCallBack() override { rebuild(); }
    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

protected:
    struct Look
    {
        int tag; // by which guided steps find the screen
        int backTag;
        const char* title;   // a picture
        const char* redTips; // the screen's name there
        const char* headTip; // the key of the heads' red dots
        float shift = 0;     // to the right, beside a cut-out
        float figure;        // the middle of the pet
        Vec2 tabs;           // of the first one, from the upper left corner of the frame
        float tabStep;
        Rect pane; // in the frame
    };
    explicit PetBench(const Look& look) : redTips(look.redTips), look(look) {}
    void answered(Package& reply) override;

    virtual std::vector<TabBar::Tab> createTabs() = 0; // in their order, with the chosen pet's red dots
    virtual BenchPane* createPane(int tab) = 0;        // with the tag under which guided steps find it
    virtual void showFigure();                         // the pet, and what lies around it
    virtual void touched(const Touch& touch);

    float top() const; // of the frame

    LayerRedTips redTips;

private:
    void addFrame();
    void fillTabs();
    void refillPane();

    const Look look;
    std::string chosenPet;
    Menu* menu = nullptr;
    TabBar tabs;
    std::vector<TabBar::Tab> tabList;
    PetStrip* strip = nullptr;
    PetShowLayer* shownFigure = nullptr;
    BenchPane* shownPane = nullptr; // none while every tab is locked
};
