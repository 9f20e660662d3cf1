#pragma once

#include "ui/BaseLayer.h"

// The server's notices after the login: whole pictures, one after the other, each with a button that closes it.
//
//     Advertising* notices = city->add(Advertising::createWithMap(names));
//     notices->initUI();
class Advertising : public BaseLayer
{
public:
    static Advertising* createWithMap(const ValueVector& pictures); // names without their extension
    static Advertising* create() { return make<Advertising>(); }
    bool init() override;
    void initUI(); // shows the first; where there is none the popup goes at once

    void close() override; // the picture that is shown

private:
    void showNext();

    ValueVector pictures;
    int nextPicture = 0;
};
