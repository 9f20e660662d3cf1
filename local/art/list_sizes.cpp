#include "ArtList.h"

#include <iostream>

// Prints how large the pictures of the list are, a line for each: list_sizes <list folder>
// So screens can be laid out before anything is drawn.
int main(int count, char** words)
try
{
    for (const Group& group : readArtList(count > 1 ? words[1] : "."))
        for (const Picture& picture : group.pictures)
            std::cout << picture.width << ' ' << picture.height << ' ' << picture.name << '\n';
}
catch (const std::exception& mistake)
{
    std::cerr << "list_sizes: " << mistake.what() << "\n";
    return 1;
}
