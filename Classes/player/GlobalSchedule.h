#pragma once

#include "engine/scene/Node.h"

#include <cstdint>

// The server's clock. It ticks whatever scene runs, from the first reply that carries the server's time.
class GlobalSchedule : public Node
{
public:
    static void start();
    static void stop();              // freezes the clock
    static uint64_t getServerTime(); // ms; 0: not known yet
    static void setServerTime(uint64_t ms);

    bool init() override;
    ~GlobalSchedule() override;

private:
    void globalUpdate(float elapsedSeconds);

    static GlobalSchedule* m_pSchedule;
    static uint64_t serverTimeMill;
};
