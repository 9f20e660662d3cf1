#pragma once

#include "city/MailRecord.h"
#include "ui/HttpDelegate.h"

// The mail box: the player's letters, those with something left to do first. One opens with a tap; what came with it
// can be taken there, or from all letters at once.
class Mail : public HttpDelegate
{
public:
    static Mail* create() { return make<Mail>(); }
    bool init() override;

    void close() override;

private:
    void initUI();
    void initList();
    void resetList();
    void touched(const Touch& touch);
    void openMail(int id);
    void takeGifts(); // of the open letter

    void answered(Package& reply) override;
    void showMail(Package& reply);
    void finishOne();
    void finishAll(Package& reply);
    void receive(const ValueVector& gifts);
    MailRecord* find(int id);

    SpriteSheets sheets{"mail.plist"};
    ScrollView* list = nullptr;
    Label* count = nullptr;
    std::vector<MailRecord> letters;
    int openID = 0;  // of the letter that was opened last
    int takenID = 0; // of the one whose gifts the server was asked for
};
