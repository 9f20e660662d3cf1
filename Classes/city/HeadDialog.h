#pragma once

#include "ui/HttpDelegate.h"

// Where players choose the picture that others know them by: a portrait, or the head of a pet that they own.
class HeadDialog : public HttpDelegate
{
public:
    static HeadDialog* create() { return make<HeadDialog>(); }
    bool init() override;

private:
    void answered(Package& reply) override;
    void touched(const Touch& touch);
    void choose(int head);

    ScrollView* heads = nullptr;
    int chosenHead = 0; // that the server was asked for
};
