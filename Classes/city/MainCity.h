#pragma once

#include "net/HttpDelegate.h"

// The hub from which every feature opens and to which battles return.
class MainCity : public HttpDelegate
{
public:
    static Scene* createScene();
    static Scene* createScene(int code); // with the screen that the code names open again
    static MainCity* getInstance();      // null while no hub is there

    static constexpr int CAMPAIGN = 10;
    static constexpr const char* UPDATE_TIME = "updateTime"; // its clock, stopped when a session ends

    MainCity();
    ~MainCity() override;
    void updateSync();
    void initMenuUI();
    void refreshUI();
    void updataUserInfo() override;
    void checkTuitionTipsAnim(float elapsed);
};
