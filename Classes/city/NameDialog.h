#pragma once

#include "ui/HttpDelegate.h"

class NameIdeas;
class TitledPanel;

// Where players take another name for diamonds: one that they type, or one of the server's ideas.
class NameDialog : public HttpDelegate
{
public:
    // The ideas stay with the screen below. What is left of them is offered the next time.
    static NameDialog* create(NameIdeas& ideas) { return make<NameDialog>(ideas); }
    explicit NameDialog(NameIdeas& ideas) : ideas(ideas) {}
    bool init() override;

private:
    void addField();
    void beginTyping();
    void endTyping();

    void suggestName();
    void confirm();
    void answered(Package& reply) override;
    void readDiamonds(Package& reply);

    NameIdeas& ideas;
    TitledPanel* panel = nullptr;
    TextField* field = nullptr;
    std::string chosenName; // that the server was asked for
};
