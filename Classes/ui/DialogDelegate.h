#pragma once

class Dialog;

// Who is told which button of a dialog was pressed. By default the dialog just goes.
class DialogDelegate
{
public:
    virtual ~DialogDelegate() = default;
    virtual void clickConfim(Dialog* dialog);
    virtual void clickCancel(Dialog* dialog);
};
