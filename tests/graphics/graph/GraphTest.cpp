/*
 * Checks a graph whose vertices and edges carry data and tags, in two ways. RandomGraph applies
 * the same random changes to the graph and to PlainGraph, a slow list of edges with the same
 * rules, and compares the two after each change. SmallGraph spells out particular cases on up to
 * four named vertices: walks, adjacency, refusals, and enumerations that notice a change. Within
 * RandomGraph a change must reach both sides under the same conditions, or all later comparisons
 * fail.
 */
#include "graphics/graph/Graph.h"

#include <gmock/gmock.h>
#include <random>

namespace Orvel::ToolKit::Graphs {
namespace {
using namespace testing;
using Corvane::InvalidOperation, Corvane::NullReference;

using Town = GraphVertex<int>;
using Road = GraphEdge<Town, int>;
using Map = Graph<Town, Road>;
using TownPtr = Map::VertexPtr;

auto Refuses(const char* text) { return ThrowsMessage<InvalidOperation>(StrEq(text)); }
auto FindsItChanged() { return Refuses("Graph was modified; enumeration operation may not execute."); }

/// The same rules on a plain list.
struct PlainGraph {
    struct Edge {
        TownPtr a, b;
        bool directed;
        int data;

        bool operator==(const Edge&) const = default;
        // An undirected edge leads both ways, a directed one from a to b alone.
        bool Leads(const TownPtr& x, const TownPtr& y) const {
            return (a == x && b == y) || (!directed && a == y && b == x);
        }
        bool Touches(const TownPtr& x) const { return a == x || b == x; }
    };
    std::set<TownPtr> towns;
    std::vector<Edge> edges;

    std::optional<Edge> Find(const TownPtr& a, const TownPtr& b) const {
        for (const Edge& edge : edges)
            if (edge.Leads(a, b)) return edge;
        return {};
    }
    // Removes what leads from a to b and, unless directed, also what leads back. An undirected
    // edge leads from a to b as well, so it goes in either case.
    bool Remove(const TownPtr& a, const TownPtr& b, bool directed) {
        return std::erase_if(edges, [&](const Edge& e) { return e.Leads(a, b) || (!directed && e.Leads(b, a)); });
    }
    // Clears the way first, so that at most one edge leads from one town to another. With a>b and
    // b>a present, a new a-b replaces both, while a new a>b replaces the first and leaves b>a.
    void Add(const Edge& edge) {
        Remove(edge.a, edge.b, edge.directed);
        edges.push_back(edge);
        towns.insert({edge.a, edge.b});
    }
    void Isolate(const TownPtr& town) {
        std::erase_if(edges, [&](const Edge& e) { return e.Touches(town); });
    }
    bool Remove(const TownPtr& town) {
        Isolate(town);
        return towns.erase(town);
    }
    void Merge(const TownPtr& source, const TownPtr& target) {
        // Works on a copy because Add changes the list during the loop.
        for (Edge edge : std::vector(edges)) {
            // Edges between the two towns are not moved, as they would become loops; they go with
            // the source at the end. For the same reason a town merged into itself is simply
            // removed.
            if (!edge.Touches(source) || edge.Touches(target)) continue;
            // Puts the source first in an undirected edge. Edges are compared with their ends in
            // order, so the graph has to turn them in the same way.
            if (!edge.directed && edge.b == source) std::swap(edge.a, edge.b);
            (edge.a == source ? edge.a : edge.b) = target;
            // An edge the target already has wins over a moved one. An undirected edge is still
            // added if one of its two ways is free, and then replaces a directed edge on the
            // other: s-x moved onto t turns t>x into t-x.
            if (!Find(edge.a, edge.b) || (!edge.directed && !Find(edge.b, edge.a))) Add(edge);
        }
        Remove(source);
    }
    void Split(const TownPtr& a, const TownPtr& b, const TownPtr& middle) {
        for (const Edge& edge : std::vector(edges)) {
            // Takes the edges in both directions, so a>b and b>a are both led through the middle.
            if (!edge.Touches(a) || !edge.Touches(b)) continue;
            std::erase(edges, edge);
            Add({edge.a, middle, edge.directed, edge.data});
            Add({middle, edge.b, edge.directed, edge.data});
        }
    }
    /// The length of the shortest way from any seed to each town that has one.
    std::map<TownPtr, int> Depths(const Map::VertexList& seeds, const TownPtr& closed, bool from, bool to) const {
        std::map<TownPtr, int> depths;
        for (const TownPtr& seed : seeds)
            if (towns.contains(seed) && seed != closed && (from || to)) depths[seed] = 0;
        // Each round extends the ways by one edge. Inserting into a std::map while looping over it
        // keeps the iterators valid, and the new entries have depth + 1, so they wait for the next
        // round. try_emplace keeps the first depth, which is the shortest.
        for (int depth = 0; depth < std::ssize(towns); ++depth)
            for (const auto& [a, reached] : depths)
                for (const TownPtr& b : towns)
                    if (reached == depth && b != closed && ((from && Find(a, b)) || (to && Find(b, a))))
                        depths.try_emplace(b, depth + 1);
        return depths;
    }
};

struct RandomGraph : Test {
    std::mt19937 random;
    Map graph;
    PlainGraph plain;
    Map::VertexList towns;

    RandomGraph() {
        for (int i = 0; i < 7; ++i) towns.push_back(std::make_shared<Town>(i));
    }
    int Below(int limit) { return int(random() % unsigned(limit)); }
    TownPtr& AnyTown() { return towns[Below(int(towns.size()))]; }

    // Applies one random change to both graphs and compares what the calls return. An ASSERT
    // leaves this function alone, so a caller that must stop has to check for fatal failures
    // itself.
    void ChangeSomething() {
        const TownPtr a = AnyTown(), b = AnyTown();
        // Below(3) is zero once in three draws, so two thirds of the edges are directed.
        const bool directed = Below(3), bothKnown = plain.towns.contains(a) && plain.towns.contains(b);
        const bool joined = plain.Find(a, b).has_value();
        // The draws from 8 to 19 go to the default case, so edges are added more often than
        // anything is removed and the graph does not run empty.
        switch (Below(20)) {
        case 0: ASSERT_EQ(graph.AddVertex(a), plain.towns.insert(a).second); break;
        case 1: ASSERT_EQ(graph.RemoveVertex(a), plain.Remove(a)); break;
        case 2:
            graph.RemoveIncidentEdges(a);
            plain.Isolate(a);
            break;
        case 3: ASSERT_EQ(graph.RemoveEdge(graph.GetEdge(a, b)), plain.Remove(a, b, true)); break;
        // If nothing leads from a to b, nothing is removed, not even an edge from b to a when the
        // direction is to be ignored.
        case 4: ASSERT_EQ(graph.RemoveEdge(a, b, directed), joined && plain.Remove(a, b, directed)); break;
        case 5:
            if (!bothKnown) break;
            graph.Merge(a, b);
            plain.Merge(a, b);
            break;
        case 6: {
            if (!joined) break;
            const TownPtr middle = graph.Split(graph.GetEdge(a, b));
            // The middle copies the data of the town where the edge begins. This is looked up
            // before the plain graph is split, while it still has that edge.
            ASSERT_EQ(middle->Data, plain.Find(a, b)->a->Data);
            plain.Split(a, b, middle);
            // The middle takes the place of a random town, which is removed from both graphs, so
            // the list stays at seven towns and the later draws keep meeting each other.
            const TownPtr retired = std::exchange(AnyTown(), middle);
            ASSERT_EQ(graph.RemoveVertex(retired), plain.Remove(retired));
            break;
        }
        case 7:
            if (a == b) break;
            // If an edge already leads from a to b, this overload returns it and adds nothing; the
            // overload for a finished edge below replaces it.
            ASSERT_TRUE(graph.AddEdge(a, b, directed)->IsFrom(a));
            if (!joined) plain.Add({a, b, directed, 0});
            break;
        default:
            if (a == b) break;
            const bool addVertices = Below(2);
            const auto road = std::make_shared<Road>(a, b, directed, Below(1000));
            ASSERT_EQ(graph.AddEdge(road, addVertices), addVertices || bothKnown);
            // A second try fails either way: the edge is already in the graph, or its towns are
            // still unknown.
            ASSERT_FALSE(graph.AddEdge(road, false));
            if (addVertices || bothKnown) plain.Add({a, b, directed, road->Data});
        }
    }

    /// Whether they are exactly those edges of the list that `wanted` accepts, and so many.
    bool AreThose(const Corvane::Sequence<Map::EdgePtr>& roads, int count, auto wanted) const {
        // Compares without regard to order, but with the ends, direction and data of each edge.
        std::vector<PlainGraph::Edge> found, expected;
        for (const auto& road : roads) found.push_back({road->Vertex1, road->Vertex2, road->IsDirected, road->Data});
        std::ranges::copy_if(plain.edges, std::back_inserter(expected), wanted);
        return count == std::ssize(expected) && std::ranges::is_permutation(found, expected);
    }
};

TEST_F(RandomGraph, StaysLikeAPlainListOfEdges) {
    for (int change = 0; change < 5000; ++change) {
        SCOPED_TRACE(change);
        ASSERT_NO_FATAL_FAILURE(ChangeSomething());
        ASSERT_EQ(graph.VertexCount(), std::ssize(plain.towns));
        ASSERT_TRUE(std::ranges::is_permutation(graph.Vertices().ToVector(), plain.towns));
        ASSERT_TRUE(AreThose(graph.Edges(), graph.EdgeCount(), [](auto&) { return true; }));

        const TownPtr t = AnyTown();
        // An undirected edge counts in both numbers, but just once among the incident edges.
        const auto [from, to] = graph.CountEdges(t);
        ASSERT_TRUE(
            AreThose(graph.EnumerateEdgesFrom(t), from, [&](auto& e) { return e.directed ? e.a == t : e.Touches(t); }));
        ASSERT_TRUE(
            AreThose(graph.EnumerateEdgesTo(t), to, [&](auto& e) { return e.directed ? e.b == t : e.Touches(t); }));
        ASSERT_TRUE(AreThose(graph.EnumerateIncidentEdges(t), graph.CountIncidentEdges(t),
                             [&](auto& e) { return e.Touches(t); }));
    }
}

TEST_F(RandomGraph, DepthsAreTheShortestWays) {
    int deepest = 0;
    for (int round = 0; round < 1000; ++round) {
        SCOPED_TRACE(round);
        ChangeSomething();
        // The seeds may be equal, unknown to the graph or closed, and both directions may be off,
        // in which case nothing is reached.
        const Map::VertexList seeds{AnyTown(), AnyTown()};
        const TownPtr closed = AnyTown();
        const bool from = Below(3), to = Below(2);
        std::map<Map::EdgePtr, int> followed;
        auto open = [&](const Map::EdgePtr& road, const TownPtr& town) {
            // The road is null for a seed. The emplace fails if a road is handed over twice, and
            // the value kept is the tag the road must have in the end.
            if (road) EXPECT_TRUE(followed.emplace(road, (*road)[town]->Tag).second);
            return town != closed;
        };
        graph.Propagate(seeds, open, from, to);

        const auto depths = plain.Depths(seeds, closed, from, to);
        for (const TownPtr& town : plain.towns) {
            ASSERT_EQ(town->Tag, depths.contains(town) ? depths.at(town) : -1);
            deepest = std::max(deepest, town->Tag);
        }
        for (const auto& road : graph.Edges()) ASSERT_EQ(road->Tag, followed.contains(road) ? followed[road] : -1);
    }
    // Guards against a test that passes because the random graphs were too sparse to have longer
    // ways.
    EXPECT_GE(deepest, 3);
}

struct SmallGraph : Test {
    Map graph;
    const TownPtr a = Named('a'), b = Named('b'), c = Named('c'), d = Named('d');

    static TownPtr Named(char name) { return std::make_shared<Town>(name); }
    /// From words such as "a>b" and, without direction, "b-c".
    void Build(std::string_view roads) {
        const Map::VertexList all{a, b, c, d};
        // Setting the vertices also drops the edges of an earlier Build, which the tests that
        // build several graphs in turn rely on.
        graph.SetVertices(all);
        // Each word has two names with the kind of road between them and a space after it, four
        // characters in all.
        for (std::size_t i = 0; i < roads.size(); i += 4)
            graph.AddEdge(all[roads[i] - 'a'], all[roads[i + 2] - 'a'], roads[i + 1] == '>');
    }
};

TEST_F(SmallGraph, AWalkEndsAtAForkADeadEndOrItsStart) {
    // An edge that merely leads in makes no fork, and neither does the way straight back, so "a>b
    // b>a b>c c>b" walks on to c and ends there. In the last case the walk circles through b, c
    // and d without meeting its start again.
    const std::pair<const char*, const char*> cases[] = {
        {"a>b b>c c>a", "abca"}, {"a-b b-c c-a", "abca"}, {"a-b b-c c-d", "abcd"},    {"b>a", "a"},
        {"a-b b-c b>d", "ab"},   {"a>b d>b b>c", "abc"},  {"a>b b>a b>c c>b", "abc"}, {"a>b b>c c>d d>b", "abcdbcdb"}};
    for (const auto& [roads, expected] : cases) {
        Build(roads);
        std::string way;
        TownPtr last;
        for (const auto& [road, town] : graph.Walk(a, b, true)) {
            // The first step has no road, which matches GetEdge with the still empty last town.
            EXPECT_EQ(road, graph.GetEdge(last, town));
            last = town;
            way += char(town->Data);
            // Needed for the last case, whose walk has no end.
            if (way.size() == 8) break;
        }
        EXPECT_EQ(way, expected) << roads;
    }
    EXPECT_THAT(graph.Walk(a, a, true).ToVector(), ElementsAre(Pair(nullptr, a)));
    EXPECT_THAT(graph.Walk(a, a, false).ToVector(), IsEmpty());
}

TEST_F(SmallGraph, VerticesStayAdjacentAfterTheirLastDirectedEdge) {
    Build("a>b a-c a>d");
    EXPECT_TRUE(graph.RemoveEdges({graph.GetEdge(a, b), graph.GetEdge(a, c), nullptr}));
    graph.RemoveEdge(a, d, false);
    graph.ClearEdges(); // finds nothing to clear
    EXPECT_EQ(graph.CountIncidentEdges(a), 0);
    // Taking a>b out as an edge leaves b adjacent. The undirected a-c leaves no such trace, nor
    // does a>d, which was removed with the direction ignored.
    EXPECT_THAT(graph.EnumerateAdjacentVertices(a).ToVector(), ElementsAre(b));

    // No edge is left at b, yet the first call reports a change because it ends the adjacency; the
    // second finds nothing.
    EXPECT_TRUE(graph.RemoveIncidentEdges(b));
    EXPECT_FALSE(graph.RemoveIncidentEdges(b));
    EXPECT_EQ(graph.CountAdjacentVertices(a), 0);
}

TEST_F(SmallGraph, NewEdgesReplaceTheOldAndNeedKnownVertices) {
    Build("a>b b-c");
    const auto known = c->To(d, 1);
    // The second edge leads to a vertex the graph does not hold, so it is left out instead of
    // bringing the vertex in.
    graph.SetEdges({known, a->Link(Named('x'), 2)});
    EXPECT_THAT(graph.Edges().ToVector(), ElementsAre(known));
    EXPECT_FALSE(graph.RemoveEdge(c->To(d, 1))); // equal, but another
    EXPECT_TRUE(graph.RemoveVertices({a, a, b}));
    EXPECT_EQ(graph.ToString(), "Graph(Vertices: 2, Edges: 1)");
}

TEST_F(SmallGraph, SequencesMindChangesFromWhenTheyAreAskedFor) {
    Build("a>b b>c c-d");
    const auto roads = graph.Edges();
    const auto walk = graph.Walk(a, b, false);
    // None of these three calls changes the structure: the tags do not count, a is already known,
    // and an edge from a to b exists. The sequences asked for earlier therefore stay valid.
    graph.SetTags(1, 2);
    graph.AddVertex(a);
    graph.AddEdge(a, b, false);
    EXPECT_THAT(roads.ToVector(), SizeIs(3));

    auto begun = roads.begin();
    auto walking = walk.begin();
    graph.ClearVertices();
    EXPECT_EQ((*begun)->Tag, 2); // what was handed out stays
    EXPECT_THAT([&] { ++begun; }, FindsItChanged());
    EXPECT_THAT([&] { ++walking; }, FindsItChanged());
    // Starting anew does not help, since the sequence remembers the state from when it was asked
    // for, not from when it is enumerated.
    EXPECT_THAT([&] { roads.begin(); }, FindsItChanged());
    EXPECT_THAT([&] { walk.begin(); }, FindsItChanged());
}

TEST_F(SmallGraph, TheVerticesAreALiveViewThatLetsEdgesChange) {
    // Asked for while the graph is empty, yet it shows the vertices that Build adds. Adding edges
    // during the loop is allowed, whereas removing a vertex makes the next step throw.
    const auto towns = graph.Vertices();
    Build("");
    for (const TownPtr& town : towns)
        if (town != a) graph.AddEdge(a, town, true);
    EXPECT_EQ(graph.EdgeCount(), 3);
    EXPECT_THAT(
        [&] {
            for (const TownPtr& town : towns) graph.RemoveVertex(town);
        },
        FindsItChanged());
}

TEST_F(SmallGraph, ACallbackThatChangesItEndsThePropagation) {
    Build("a-b b-c");
    // Lets the seed pass, as its road is null, and then removes b, the first vertex reached. The
    // tags show how far it came: a is done, and c was not reached.
    auto demolish = [&](const Map::EdgePtr& road, const TownPtr& town) { return !road || !graph.RemoveVertex(town); };
    EXPECT_THAT([&] { graph.Propagate(a, demolish, true, true); }, FindsItChanged());
    EXPECT_EQ(a->Tag, 0);
    EXPECT_EQ(c->Tag, -1);
}

TEST_F(SmallGraph, ASeedHasDepthZeroWhateverTheCallbackHasTaggedItBefore) {
    Build("");
    auto tagTheOther = [&](const Map::EdgePtr&, const TownPtr& seed) {
        EXPECT_EQ(seed->Tag, 0);
        (seed == a ? b : a)->Tag = 7;
        return true;
    };
    graph.Propagate({a, b}, tagTheOther, true, true);
}

TEST_F(SmallGraph, RefusesWhatItDoesNotHold) {
    graph.AddVertex(a);
    EXPECT_THAT([&] { graph.Merge(b, a); }, Refuses("Source vertex is not in the graph"));
    EXPECT_THAT([&] { graph.Merge(a, b); }, Refuses("Target vertex is not in the graph"));
    EXPECT_THAT([&] { graph.Split(a->To(b, 0)); }, Refuses("Edge is not in the graph"));
    EXPECT_THAT([&] { graph.Walk(b, a, true).begin(); }, Refuses("Start vertex is not in the graph"));
    EXPECT_THAT([&] { graph.Walk(a, b, true).begin(); }, Refuses("Next vertex is not in the graph"));
    EXPECT_THAT([&] { graph.AddEdge(b, b, true); }, Refuses("vertex1 cannot be the same as vertex2"));
    EXPECT_THAT([&] { graph.AddEdge(b, nullptr, true); }, ThrowsMessage<NullReference>(StrEq("vertex2")));
    EXPECT_THROW(graph.AddVertex(nullptr), NullReference);
    EXPECT_THROW(a->To(std::make_shared<GraphVertex<float>>()), InvalidOperation);
    // The refused calls named b as well, and none of them has added it.
    EXPECT_EQ(graph.VertexCount(), 1);
}

// Equality here is not transitive: a>b and b>a both equal a-b, but not each other. The hash
// therefore has to ignore both the direction and the order of the ends.
TEST_F(SmallGraph, EdgesAreEqualWhenTheyShareAWay) {
    EXPECT_TRUE(a->To(b)->Equals(a->Link(b)));
    EXPECT_TRUE(a->To(b)->Equals(b->Link(a)));
    EXPECT_FALSE(a->To(b)->Equals(b->To(a)));
    EXPECT_FALSE(a->Link(b)->Equals(a->Link(c)));
    EXPECT_FALSE(a->Link(b)->Equals(nullptr));
    EXPECT_EQ(a->To(b)->GetHashCode(), b->Link(a)->GetHashCode());
    EXPECT_TRUE(a->Link(b)->IsTo(a));
    EXPECT_FALSE(a->To(b)->IsTo(a));
    EXPECT_EQ(a->To(b)->GetOpposite(c), nullptr);
}

TEST(Graph, TextsShowDirectionDataAndTags) {
    Graph<GraphVertex<>> graph;
    const auto plain = graph.AddEdge(graph.AddVertex(), graph.AddVertex(), true);
    plain->Tag = 3;
    plain->Vertex2->Tag = 1;
    // The minus turns the edge around, so the second vertex with its tag of 1 comes first, and the
    // edge keeps its own tag of 3.
    EXPECT_EQ((-*plain)->ToString(), "({}:1 -> {}:0):3");
    EXPECT_EQ((-*plain->WithData("far"))->ToString(), "({}:1 -> {}:0 | far):3");
    EXPECT_EQ(std::make_shared<Town>(4)->Link(std::make_shared<Town>(5), 2.5)->ToString(), "({4}:0 -- {5}:0 | 2.5):0");
    // This type has no text form of its own, so its name stands in for the data.
    struct Secret {};
    EXPECT_EQ(GraphVertex<Secret>().ToString(), "{Secret}:0");
}

} // namespace
} // namespace Orvel::ToolKit::Graphs
