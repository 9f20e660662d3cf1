#pragma once

#include "engine/scene/Layer.h"
#include "ui/DialogDelegate.h"

// The small question box: a text with a confirm and a cancel button, or with one button for a plain notice. It does
// nothing by itself but tell its receiver which button was pressed; the kind tells a receiver its questions apart.
class Dialog : public Layer
{
public:
    enum Kind
    {
        NOTICE = 0,
        LOGIN_AGAIN = 1
    }; // others are the screens' own

    static Dialog* create(int kind);
    static Dialog* createAlert(const std::string& text, DialogDelegate* receiver, int kind);
    explicit Dialog(int kind) : dialogKind(kind) {}
    bool init() override;

    int kind() const { return dialogKind; }
    void setOnlyOneButton();
    void setDialogDelegate(DialogDelegate* delegate);
    void setContentString(const std::string& text);
    void clickButton(Node* sender);

private:
    int dialogKind;
    DialogDelegate* receiver = nullptr;
    Weak<Object> receiverLife; // null once the receiver is gone
};
