#pragma once

#include <memory>
#include <string>

class Game;

// The game server's web address, on this machine only: requests of the game, payments that the channel service reports,
// resource updates, the page with the newest program, and faults on demand.
//
// The next replies are spoilt so that the game can show what it does then:
//
//     curl -d 'kind=refuse&text=xtts039&times=2&command=107' http://127.0.0.1:8080/fault
//
// kind: hang, cut, empty, nonsense or refuse; times: 1 by default; command: any by default. A spoilt request has no
// effect.
class WebServer
{
public:
    WebServer(Game& game, const std::string& resources);
    ~WebServer();

    int open(int port); // 0: any free one. The port, on which it answers from now on, or -1 when it is taken

private:
    struct Web;
    std::unique_ptr<Web> web;
};
