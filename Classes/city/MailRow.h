#pragma once

class Node;
struct MailRecord;

// A letter in the list: what it is about, from whom and when, and whether there is still something to do with it.
namespace MailRow
{
Node* create(const MailRecord& mail); // the letter's id is its tag
}
