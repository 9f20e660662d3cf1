#pragma once

#include "challenge/TrialPopup.h"

class MoneyTag;
class SpineFile;

// A floor of the tower with a treasure: it gives something by itself, and its box opens for diamonds as often as the
// player likes, at a rising price.
class TrialBoxLayer : public TrialPopup
{
public:
    static TrialBoxLayer* create(TrialTower& tower) { return make<TrialBoxLayer>(tower); }
    using TrialPopup::TrialPopup;
    bool init() override;
    void close() override;

    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void addBox();
    void addMoney();
    void addButtons();
    void open();
    void opened(Package& reply);

    SpineFile* box = nullptr;
    MoneyTag* diamonds = nullptr;
    MoneyTag* price = nullptr;
    int timesOpened = 0;
};
