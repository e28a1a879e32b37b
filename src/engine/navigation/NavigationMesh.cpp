/*
 * Turns a plan of flat ground, walls and gates into a polygon mesh and finds places and paths on
 * it. Cells marks a grid, MakePolygons has Recast outline it, and Load hands the result to Detour.
 * Each polygon keeps the area number of its cells, which leads through m_gatesOfArea to the gates
 * over it, so CloseGates only changes flags and never rebuilds. FindCorners remembers the last
 * goal and the corridors between polygons, and CloseGates must drop both, as they hold for one
 * state of the gates.
 */
#include "engine/navigation/NavigationMesh.h"

#include "engine/Log.h"
#include "engine/navigation/Navigation.h"

#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/Recast.h>

#include <algorithm>
#include <array>
#include <cmath>

namespace engine {

namespace {

constexpr float SmallestCell = 0.25f;
constexpr float MostCellsAcross = 1024; // larger ground gets larger cells
constexpr float NearEnough = 0.1f;      // most walkers stand on the mesh, and a small search is much faster
// Flags of polygons: the filter lets searches enter those with Open, so Closed keeps them out.
constexpr unsigned short Open = 1;
constexpr unsigned short Closed = 2;
constexpr std::size_t MostCorridorsKept = 1 << 16;

template <class T>
using Owner = std::unique_ptr<T, void (*)(T*)>;

// The ground in cells. Each has an area: none under walls, else one for every set of gates that cover it.
class Cells
{
public:
    // Ground 100 across gets cells of 0.25, 400 in a row; at 512 across they grow to 0.5, 1024 in
    // a row. Walls come before gates, since a gate leaves cells without an area as they are. The
    // plan is kept by reference and must outlive this.
    explicit Cells(const NavigationMesh::Plan& plan)
        : size(std::max(SmallestCell, std::max(plan.ground.Size().x, plan.ground.Size().z) / MostCellsAcross)),
          width(static_cast<int>(std::ceil(plan.ground.Size().x / size))),
          depth(static_cast<int>(std::ceil(plan.ground.Size().z / size))),
          areas(static_cast<std::size_t>(width) * depth, 1),
          m_plan(plan)
    {
        for (const Shape& wall : plan.walls)
            ForEachUnder(wall, [](unsigned char& area) { area = RC_NULL_AREA; });
        for (std::size_t gate = 0; gate < plan.gates.size(); ++gate)
            ForEachUnder(plan.gates[gate], [&](unsigned char& area) { area = WithGate(area, gate); });
    }

    // The order of these members matters: width and depth are computed from size, and areas from
    // both.
    const float size;
    const int width;
    const int depth;
    std::vector<unsigned char> areas;
    // Indexed by area: 0 is no ground and 1 is ground without gates. Where gate 0 and then gate 1
    // are laid over each other, there are areas for {0}, {1} and {0, 1}.
    std::vector<std::vector<std::size_t>> gatesOfArea{{}, {}};

private:
    // Visits the cells whose middle is no further than agentRadius from the shape, seen from
    // above. Walkers can then be treated as points on what is left.
    void ForEachUnder(const Shape& shape, FunctionRef<void(unsigned char&)> visit)
    {
        const Vector3 corner = m_plan.ground.Min();
        const Bounds bounds = shape.GetBounds().Grown(m_plan.agentRadius);
        // Held within the grid, so a shape that reaches beyond the ground, or lies outside it,
        // still gives valid cells; the distance check then sorts out those it does not touch.
        const auto cellOf = [this](float offset, int count) {
            return static_cast<int>(std::clamp(offset / size, 0.0f, static_cast<float>(count - 1)));
        };
        const Vector3 from = bounds.Min() - corner;
        const Vector3 to = bounds.Max() - corner;
        for (int z = cellOf(from.z, depth); z <= cellOf(to.z, depth); ++z) {
            for (int x = cellOf(from.x, width); x <= cellOf(to.x, width); ++x) {
                const Vector3 middle{corner.x + (static_cast<float>(x) + 0.5f) * size, bounds.center.y,
                                     corner.z + (static_cast<float>(z) + 0.5f) * size};
                if (Distance(shape.ClosestPoint(middle).XZ(), middle.XZ()) <= m_plan.agentRadius)
                    visit(areas[static_cast<std::size_t>(z) * width + x]);
            }
        }
    }

    unsigned char WithGate(unsigned char area, std::size_t gate)
    {
        if (area == RC_NULL_AREA)
            return area;
        std::vector<std::size_t> gates = gatesOfArea[area];
        gates.push_back(gate);
        // Gates are added in rising order, so equal sets are equal lists and share one number.
        const auto number = static_cast<std::size_t>(std::ranges::find(gatesOfArea, gates) - gatesOfArea.begin());
        // Recast and Detour keep areas in six bits, so 63 is the highest. A set beyond that is not
        // recorded, and the cell keeps the gates it had.
        if (number > RC_WALKABLE_AREA) {
            Log::WarningOnce("A navigation surface has too many obstacles; paths lead through the last ones");
            return area;
        }
        if (number == gatesOfArea.size())
            gatesOfArea.push_back(std::move(gates));
        return static_cast<unsigned char>(number);
    }

    const NavigationMesh::Plan& m_plan;
};

// The ground is flat, so all heights are in one unit of 1. The polygons must be compact: the search measures
// between the middles of their edges, and takes long ways round among slivers.
bool MakePolygons(const Cells& cells, Vector3 corner, rcPolyMesh& polygons)
{
    constexpr int Headroom = 3;
    constexpr float OutlineError = 1; // cells
    constexpr int LongestEdge = 32;   // cells
    rcContext context(false);
    const Owner<rcHeightfield> field(rcAllocHeightfield(), &rcFreeHeightField);
    const Owner<rcCompactHeightfield> ground(rcAllocCompactHeightfield(), &rcFreeCompactHeightfield);
    const Owner<rcContourSet> outlines(rcAllocContourSet(), &rcFreeContourSet);

    // The floor begins at -1 so that the top of a span from 0 to 1 lies at height 0.
    const float min[] = {corner.x, -1, corner.z};
    // Counted in whole cells, as the grid may reach past the ground: 10.1 units at 0.25 make 41
    // cells, which are 10.25.
    const float max[] = {corner.x + static_cast<float>(cells.width) * cells.size, Headroom,
                         corner.z + static_cast<float>(cells.depth) * cells.size};
    if (!rcCreateHeightfield(&context, *field, cells.width, cells.depth, min, max, cells.size, 1))
        return false;
    for (int cell = 0; cell < std::ssize(cells.areas); ++cell) {
        // Cells under walls get no span and become holes in the mesh.
        if (cells.areas[cell] != RC_NULL_AREA)
            rcAddSpan(&context, *field, cell % cells.width, cell / cells.width, 0, 1, cells.areas[cell], 1);
    }
    // Each step reads what the one before it made, and the first failure ends the chain. Regions
    // do not cross areas, which gives gates polygons of their own. No step shrinks the ground by
    // the walker's radius, as the cells have done so around walls and gates.
    return rcBuildCompactHeightfield(&context, Headroom, 1, *field, *ground) &&
           rcBuildDistanceField(&context, *ground) && rcBuildRegions(&context, *ground, 0, 0, 0) &&
           rcBuildContours(&context, *ground, OutlineError, LongestEdge, *outlines) && outlines->nconts > 0 &&
           rcBuildPolyMesh(&context, *outlines, DT_VERTS_PER_POLYGON, polygons) && polygons.npolys > 0;
}

bool Load(const rcPolyMesh& polygons, dtNavMesh& mesh)
{
    // Recast leaves the flags to its caller; without Open no search would enter a polygon.
    std::fill_n(polygons.flags, polygons.npolys, Open);
    dtNavMeshCreateParams source{};
    source.verts = polygons.verts;
    source.vertCount = polygons.nverts;
    source.polys = polygons.polys;
    source.polyAreas = polygons.areas;
    source.polyFlags = polygons.flags;
    source.polyCount = polygons.npolys;
    source.nvp = polygons.nvp;
    std::ranges::copy(polygons.bmin, source.bmin);
    std::ranges::copy(polygons.bmax, source.bmax);
    source.cs = polygons.cs;
    source.ch = polygons.ch;
    source.buildBvTree = true;

    unsigned char* data = nullptr;
    int size = 0;
    if (!dtCreateNavMeshData(&source, &data, &size))
        return false;
    // With this flag the mesh frees the data itself once init has succeeded; after a failure it is
    // still ours to free.
    if (dtStatusSucceed(mesh.init(data, size, DT_TILE_FREE_DATA)))
        return true;
    dtFree(data);
    return false;
}

}

// The query holds a pointer to the mesh, so both live in one object on the heap that stays in
// place when its owner is moved.
struct NavigationMesh::Detour
{
    dtNavMesh mesh;
    dtNavMeshQuery query;
    dtQueryFilter filter;
};

NavigationMesh::NavigationMesh(const Plan& plan)
{
    const Vector3 extent = plan.ground.Size();
    if (extent.x > 0 && extent.z > 0 && std::isfinite(extent.x + extent.z)) {
        const Cells cells(plan);
        const Owner<rcPolyMesh> polygons(rcAllocPolyMesh(), &rcFreePolyMesh);
        auto detour = std::make_unique<Detour>();
        // Taking off the origin puts the polygons into the surface's own space, which is where
        // later questions are asked. A search keeps at most 2048 nodes; one that runs out gives a
        // partial path.
        if (MakePolygons(cells, plan.ground.Min() - plan.origin, *polygons) && Load(*polygons, detour->mesh) &&
            dtStatusSucceed(detour->query.init(&detour->mesh, 2048))) {
            detour->filter.setIncludeFlags(Open);
            // Set only when every step has worked, so a null m_detour is the one sign of a mesh
            // without ground.
            m_detour = std::move(detour);
            m_gatesOfArea = cells.gatesOfArea;
            return;
        }
    }
    Log::Warning("A navigation surface has no ground to walk on");
}

NavigationMesh::~NavigationMesh() = default;

void NavigationMesh::CloseGates(FunctionRef<bool(std::size_t gate)> isClosed)
{
    if (!m_detour)
        return;
    // The mesh is a single tile, so a polygon's reference is the tile's base with its index in the
    // low bits. The constant overload of getTile is the public one.
    const dtMeshTile* tile = std::as_const(m_detour->mesh).getTile(0);
    const dtPolyRef first = m_detour->mesh.getPolyRefBase(tile);
    for (int polygon = 0; polygon < tile->header->polyCount; ++polygon) {
        // One closed gate is enough: where gates 0 and 1 overlap, the polygon opens again only
        // when both are open.
        const bool isBarred = std::ranges::any_of(m_gatesOfArea[tile->polys[polygon].getArea()], isClosed);
        m_detour->mesh.setPolyFlags(first | static_cast<dtPolyRef>(polygon), isBarred ? Closed : Open);
    }
    m_corridors.clear();
    m_lastGoalPlace = {};
}

NavigationMesh::Place NavigationMesh::FindPlace(Vector3 point, float distance) const
{
    if (!m_detour || !std::isfinite(point.x + point.z + distance))
        return {};
    // With a distance of 2 this searches within 0.1 first, and within 2 only if that finds
    // nothing.
    const Place near = FindPlaceWithin(point, std::min(distance, NearEnough));
    return near.polygon != 0 || distance <= NearEnough ? near : FindPlaceWithin(point, distance);
}

// The point must be at height 0, since its height counts in the distance. Detour searches a box
// whose corners are further off than the distance, 2.83 for 2, so the find is measured again.
NavigationMesh::Place NavigationMesh::FindPlaceWithin(Vector3 point, float distance) const
{
    const float halfSize[] = {distance, 1, distance};
    Place place;
    m_detour->query.findNearestPoly(&point.x, halfSize, &m_detour->filter, &place.polygon, &place.point.x);
    place.point.y = 0;
    return place.polygon != 0 && SquaredDistance(place.point, point) <= distance * distance ? place : Place();
}

bool NavigationMesh::IsInSight(const Place& start, const Place& end) const
{
    dtRaycastHit hit{};
    const dtStatus status =
        m_detour->query.raycast(start.polygon, &start.point.x, &end.point.x, &m_detour->filter, 0, &hit);
    // Detour reports a share of the way below 1 where the ray meets a border, and a huge number
    // when it arrives.
    return dtStatusSucceed(status) && hit.t >= 1;
}

// The corridors to one end form a tree: a new one follows the first known one that it meets. Two that led through each
// other's start would send a walker to and fro for ever.
const std::vector<std::uint32_t>& NavigationMesh::Corridor(const Place& start, const Place& end)
{
    // Start and goal polygon fill one half of the key each, so a corridor depends on the polygons
    // and not on the exact points.
    const auto keyFrom = [&end](dtPolyRef polygon) { return std::uint64_t{polygon} << 32 | end.polygon; };
    if (const auto known = m_corridors.find(keyFrom(start.polygon)); known != m_corridors.end())
        return known->second;
    // Done before the search, so that the entry returned at the end is not dropped. The reference
    // holds until the next clearing.
    if (m_corridors.size() >= MostCorridorsKept)
        m_corridors.clear();

    // A way over more than 256 polygons is cut off there.
    std::array<dtPolyRef, 256> found;
    int count = 0;
    m_detour->query.findPath(start.polygon, end.polygon, &start.point.x, &end.point.x, &m_detour->filter, found.data(),
                             &count, found.size());
    const auto last = found.begin() + count;
    const auto meeting =
        std::find_if(found.begin(), last, [&](dtPolyRef polygon) { return m_corridors.contains(keyFrom(polygon)); });
    std::vector<std::uint32_t> corridor;
    if (meeting != last)
        corridor = m_corridors[keyFrom(*meeting)];
    // Walks back from the meeting to the start and stores the rest of the way under each polygon.
    // If A B C D is found and C is known as C X D, then B gets B C X D and A gets A B C X D.
    for (auto polygon = std::reverse_iterator(meeting); polygon != found.rend(); ++polygon) {
        corridor.insert(corridor.begin(), *polygon);
        m_corridors[keyFrom(*polygon)] = corridor;
    }
    return m_corridors[keyFrom(start.polygon)];
}

// The span needs room for two corners at least, which a NavigationPath ensures. All points are in
// the mesh's own space and at height 0.
std::size_t NavigationMesh::FindCorners(Vector3 from, Vector3 to, float reach, std::span<Vector3> corners)
{
    // The reach is not compared, so it must be the same from call to call. A goal without a place
    // is looked for again each time.
    if (m_lastGoalPlace.polygon == 0 || to.x != m_lastGoal.x || to.z != m_lastGoal.z) {
        m_lastGoal = to;
        m_lastGoalPlace = FindPlace(to, reach);
    }
    const Place start = FindPlace(from, reach);
    if (start.polygon == 0 || m_lastGoalPlace.polygon == 0)
        return 0;
    // A clear line needs neither a search nor an entry among the corridors.
    if (start.polygon != m_lastGoalPlace.polygon && IsInSight(start, m_lastGoalPlace)) {
        corners[0] = start.point;
        corners[1] = m_lastGoalPlace.point;
        return 2;
    }
    const std::vector<std::uint32_t>& corridor = Corridor(start, m_lastGoalPlace);

    // Detour ends a corridor that falls short at the point of its last polygon that is nearest to the goal.
    std::array<float, 3 * NavigationPath::MostCorners> numbers;
    int count = 0;
    // Detour stops when the room is used up, so a walker who wants two corners gets the first two
    // of a long path.
    m_detour->query.findStraightPath(&start.point.x, &m_lastGoalPlace.point.x, corridor.data(),
                                     static_cast<int>(corridor.size()), numbers.data(), nullptr, nullptr, &count,
                                     static_cast<int>(std::min(corners.size(), NavigationPath::MostCorners)));
    for (int corner = 0; corner < count; ++corner)
        corners[corner] = {numbers[3 * corner], 0, numbers[3 * corner + 2]};
    return static_cast<std::size_t>(count);
}

}
