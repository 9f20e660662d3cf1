#pragma once

#include "city/ChatMessage.h"
#include "ui/HttpDelegate.h"

class InputBox;
class TalkLayer;

// Where players write what all shall hear. It costs a loudspeaker, or diamonds for those who have none.
class HornDialog : public HttpDelegate
{
public:
    enum Button
    {
        CLOSE = 33,
        SEND = 34
    };

    static HornDialog* create(TalkLayer* talk, ChatChannel reads) { return make<HornDialog>(talk, reads); }
    HornDialog(TalkLayer* talk, ChatChannel reads) : talk(talk), reads(reads) {}
    bool init() override;

private:
    void answered(Package& reply) override;
    void send();

    TalkLayer* talk; // holds it
    ChatChannel reads;
    InputBox* input = nullptr;
};
