/*
 * Checks which building type and which remedy CityNeed::Find names for a city. Its inputs are the
 * city's figures, the type said to be lacking and a predicate that tells whether a type has a
 * broken building. A single table holds the inputs with the expected answer, and one loop runs
 * them, so no real city has to be built.
 */
#include "Model/World/ShowMe/CityNeed.h"

#include <gtest/gtest.h>

using namespace vtl;

namespace {

// Fixed figures in place of a live city. The constructor takes five ints in a row, so their order
// matters: happiness, population, housing, employees, jobs.
struct Figures : ICityStats {
    Figures(int happiness, int population, int housing, int employees, int jobs)
        : happiness(happiness),
          population(population),
          housing(housing),
          employees(employees),
          jobs(jobs) {}

    int GetHappiness() const override { return happiness; }
    int GetPopulation() const override { return population; }
    int GetHousing() const override { return housing; }
    int GetEmployees() const override { return employees; }
    int GetJobs() const override { return jobs; }

    int happiness, population, housing, employees, jobs;
};

TEST(CityNeedTest, ARoadComesFirstThenStaffOrHomesThenHappiness) {
    using enum BuildingType;
    using enum CityRemedy;
    // Neighbouring rows often share figures and differ only in broken or lacking, which shows what
    // tips the answer. With 12 people, 5 employees and 13 jobs, 8 jobs are free: the need is Time,
    // or Repair once Commercial is broken.
    const struct {
        const char* city;
        Figures figures;
        BuildingType broken, lacking;
        CityNeed need;
    } cases[] = {
        {"jobs are filling up", {20, 12, 12, 5, 13}, None, Commercial, {Commercial, Time}},
        {"the free jobs have no road", {20, 12, 12, 5, 13}, Commercial, Commercial, {Commercial, Repair}},
        {"all work, more people are coming", {40, 8, 29, 8, 13}, None, Commercial, {Commercial, Time}},
        {"all work, the free homes have no road", {40, 8, 29, 8, 13}, Residential, Commercial, {Residential, Repair}},
        {"all work, all homes are full", {40, 12, 12, 12, 18}, Commercial, Commercial, {Residential, Build}},
        {"all work, nobody likes the free homes", {20, 20, 52, 20, 30}, None, Commercial, {Community, Build}},
        {"there is no work", {20, 12, 12, 5, 5}, None, Commercial, {Commercial, Build}},
        {"homes are filling up", {20, 8, 29, 8, 8}, None, Residential, {Residential, Time}},
        {"the free homes have no road", {20, 8, 29, 8, 8}, Residential, Residential, {Residential, Repair}},
        {"nobody likes the free homes", {20, 20, 52, 8, 8}, Residential, Residential, {Community, Build}},
        {"the school has no road", {20, 20, 52, 8, 8}, Community, Residential, {Community, Repair}},
        {"all homes are full", {20, 12, 12, 8, 8}, None, Residential, {Residential, Build}},
        {"people could be happier", {20, 8, 29, 8, 8}, None, Community, {Community, Build}},
        {"everybody is happy", {40, 8, 29, 8, 8}, None, Community, {Community, Time}},
    };
    for (const auto& [city, figures, broken, lacking, need] : cases) {
        const auto isAnyBroken = [broken = broken](BuildingType type) { return type == broken; };
        const CityNeed found = CityNeed::Find(figures, lacking, isAnyBroken);
        // The message spells out the answer that was found, since EXPECT_TRUE alone would only
        // report false.
        EXPECT_TRUE(found == need) << city << ": " << engine::ToText(found.type) << " " << engine::ToText(found.remedy);
    }
}

} // namespace
