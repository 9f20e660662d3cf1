#pragma once

#include "city/SignRecord.h"
#include "ui/HttpDelegate.h"

class TitledPanel;

// The month's sign-in: a gift for each day on which the player comes, one after the other and not by date, and beside
// them a larger one for so many days in all. A tap on today's gift takes it, on any other thing it tells what that is.
class SignLayer : public HttpDelegate
{
public:
    static SignLayer* create() { return make<SignLayer>(); }
    bool init() override;

    void close() override;

private:
    void initUI();
    void addBonusPanel();
    void addDayCount();
    void initListLeft();
    void initListRight();
    void touched(const Touch& touch);
    void claimBonus();

    void answered(Package& reply) override;
    void showMonth(Package& reply);
    void signDay(Package& reply);
    void takeBonus(Package& reply);
    void receive(const GiftRecord& totals);

    SpriteSheets sheets{"sign.plist", "shopsaoguang.plist"};
    SignRecord record;
    TitledPanel* panel = nullptr;
    ScrollView* days = nullptr;
    Node* bonus = nullptr; // its icons
    Label* daysInAll = nullptr;
    Label* daysThisMonth = nullptr;
};
