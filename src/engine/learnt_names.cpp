#include "learnt_names.h"

#include <unordered_set>

#include "log.h"

namespace engine {

namespace {

struct Learnt {
  std::unordered_map<int, std::string> Numbers;  // also of names that are gone: the log may still tell them
  std::unordered_set<std::string_view> Names;    // those of them that have a record now
  bool HasRecords = false;
};

std::mutex mutex;  // several threads read data at once

std::unordered_map<const EnumNames*, Learnt>& Lists() {
  static std::unordered_map<const EnumNames*, Learnt> lists;
  return lists;
}

}  // namespace

void Learn(const EnumNames& list, const std::vector<std::string>& names) {
  const std::lock_guard lock(mutex);
  Learnt& learnt = Lists()[&list];
  learnt.Names.clear();
  learnt.HasRecords = true;
  for (const std::string& name : names) {
    const std::string& known = learnt.Numbers.try_emplace(NumberOf(name), name).first->second;
    if (known == name) {
      learnt.Names.insert(known);
    } else {
      LogError(name, " has the number of ", known, ": call it something else");
    }
  }
}

void AddName(const EnumNames& list, std::string_view name) {
  const std::lock_guard lock(mutex);
  Lists()[&list].Numbers.try_emplace(NumberOf(name), name);  // of two with one number, the first keeps it
}

bool IsLearnt(const EnumNames& list, std::string_view name) {
  const std::lock_guard lock(mutex);
  const auto learnt = Lists().find(&list);
  return learnt == Lists().end() || !learnt->second.HasRecords || learnt->second.Names.contains(name);
}

std::string_view FindLearnt(const EnumNames& list, int number) {
  const std::lock_guard lock(mutex);
  const auto learnt = Lists().find(&list);
  if (learnt == Lists().end()) return {};
  const auto name = learnt->second.Numbers.find(number);  // none is taken out again, so its text stays
  return name == learnt->second.Numbers.end() ? std::string_view() : name->second;
}

}  // namespace engine
