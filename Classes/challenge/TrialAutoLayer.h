#pragma once

#include "challenge/TrialPopup.h"

class BuffCards;
class MoneyTag;

// What an automatic climb has brought, page by page: what was won, the boxes on the way, which open all together, and
// then the buffs of each floor that sells some. Whoever leaves gives up the rest.
class TrialAutoLayer : public TrialPopup
{
public:
    static TrialAutoLayer* create(TrialTower& tower, const SweepRecord& sweep)
    {
        return make<TrialAutoLayer>(tower, sweep);
    }
    TrialAutoLayer(TrialTower& tower, const SweepRecord& sweep);
    bool init() override;
    void close() override;

    void updataUserInfo() override;

private:
    struct Page
    {
        enum Kind
        {
            GAINS,
            BOXES,
            BUFFS
        } kind;
        int floor = 0; // of the buffs
    };
    void answered(Package& reply) override;
    void showPage();
    void addHead(const std::string& title, const std::string& sign);
    void addNextButton(const char* caption);
    void showGains();
    void showBoxes();
    void showBuffs();

    std::string lastQuestion() const; // before what is left is given up; empty: there is nothing
    int boxPrice() const;
    void next();
    void end();
    void openBoxes();
    void buy(Node* card);
    void boxesOpened(Package& reply);

    const SweepRecord sweep;
    std::vector<Page> pages;
    size_t page = 0;
    int timesOpened = 0;
    int askedCard = 0;
    bool ends = false; // what was asked last was the end

    Node* sheet = nullptr; // of the page that is shown
    BuffCards* cards = nullptr;
    Label* stars = nullptr;
    MoneyTag* price = nullptr;
};
