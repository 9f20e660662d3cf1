#pragma once

#include "ui/HttpDelegate.h"
#include "ui/Panel.h"

// Raises something by a level, as often as the player likes: it stays open and shows the new level.
class RaiseDialog : public HttpDelegate
{
public:
    enum Tag // by which guided steps find it
    {
        TAG = 9,
        PANEL = 15,
        MENU = 16,
        RAISE = 17,
        CLOSE_MENU = 19,
        CLOSE = 20
    };

    bool init() override;
    void clickButton(Node* sender) override; // by the guide

protected:
    static constexpr Color GOLD{255, 204, 51}, TOO_MUCH{255, 0, 0};
    static constexpr float TEXT_WIDTH = 410;

    struct Offer
    {
        Node* icon;
        const char* burst; // plays on the icon when it is raised
        std::string name;
        int level, highest;
        std::vector<Node*> texts; // what the next level does, one below the other
        int gold;                 // what it takes
        Node* otherPrice;
    };
    // "Next level: ..." before an effect, unless the highest level has brought it already.
    static std::string nextEffect(const std::string& effect, int level, int highest);

    virtual Offer offer() const = 0;
    virtual void raise() = 0;               // asks the server, if the player can pay
    virtual void apply(Package& reply) = 0; // as answered(), which then shows the new level

private:
    enum Occasion
    {
        OPENED,
        RAISED
    };
    void show(Occasion occasion);
    void addLevel(const Offer& offer, Occasion occasion);
    void addPrices(const Offer& offer);
    void answered(Package& reply) override;

    SpriteSheets sheets{"talentEff.plist"};
    TitledPanel* panel = nullptr;
    Node* content = nullptr;
};

BaseLayer* createTalentRaise(int element, int place); // one of its four talents
BaseLayer* createComboRaise(int element);
