#pragma once

#include "items/ClaimSign.h"
#include "ui/HttpDelegate.h"

// The gifts for a player's first seven days. One is open each day, until it is taken; the server keeps count.
class SignOneWeek : public HttpDelegate
{
public:
    static SignOneWeek* create() { return make<SignOneWeek>(); }
    bool init() override;

    void close() override;
    void requestFinished(Package* reply, std::string errorKey) override;

private:
    void initUI();
    void initList();
    Node* createCell(int day, const ValueVector& rewards) const;
    ClaimState stateOf(int day) const;
    void showDays();
    void touched(const Touch& touch);

    void answered(Package& reply) override;
    void showWeek(Package& reply);
    void takeGift(Package& reply);

    SpriteSheets sheets{"servenday.plist"};
    ScrollView* list = nullptr; // a cell's tag is its day
    Label* dayCount = nullptr;
    int signDays = 0; // whose gifts are taken
    bool canClaimToday = false;
};
