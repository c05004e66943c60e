#pragma once
#include "corvane/core/Sequence.h"
#include "graphics/graph/GraphVertex.h"

#include <array>
#include <unordered_map>
#include <unordered_set>

namespace Orvel::ToolKit::Graphs {

/// Vertices and the edges between them, both shared with the caller. Two vertices are joined by one undirected edge,
/// or by at most one directed edge each way. What changes the graph tells whether it did; a vertex that it doesn't know
/// has no edges. Nothing comes in a promised order.
///
/// Its sequences must not outlive it, and throw InvalidOperation at their next step once it has changed since they
/// were asked for. Tags don't count as a change.
template<class TVertex, class TEdge = GraphEdge<TVertex>> class Graph {
public:
    using VertexPtr = std::shared_ptr<TVertex>;
    using EdgePtr = std::shared_ptr<TEdge>;
    using VertexList = std::vector<VertexPtr>;
    using EdgeList = std::vector<EdgePtr>;

    Graph() = default;
    Graph(const Graph&) = delete;
    Graph& operator=(const Graph&) = delete;

    int VertexCount() const { return int(vertices.size()); }
    int EdgeCount() const { return edgeCount; }
    std::string ToString() const {
        return Corvane::Format("Graph(Vertices: {0}, Edges: {1})", VertexCount(), edgeCount);
    }

    /// Those that are there when a walk begins. This one minds only vertices that come or go during the walk.
    Corvane::Sequence<VertexPtr> Vertices() const;
    bool ContainsVertex(const VertexPtr& vertex) const { return vertices.contains(vertex); }
    /// Throws NullReference for none.
    bool AddVertex(const VertexPtr& vertex);
    /// Adds a new one.
    VertexPtr AddVertex();
    bool AddVertices(const VertexList& list) {
        return Any(list, [&](auto& vertex) { return AddVertex(vertex); });
    }
    /// Their edges go with them.
    bool RemoveVertex(VertexPtr vertex);
    bool RemoveVertices(const VertexList& list) {
        return Any(list, [&](auto& vertex) { return RemoveVertex(vertex); });
    }
    void ClearVertices();
    void SetVertices(const VertexList& list);

    Corvane::Sequence<EdgePtr> Edges() const;
    /// The edge that can be followed from the first to the second, or null.
    EdgePtr GetEdge(const VertexPtr& vertex1, const VertexPtr& vertex2) const {
        return LinkOf(vertex1, vertex2).EdgeFrom;
    }
    bool ContainsEdge(const VertexPtr& vertex1, const VertexPtr& vertex2) const { return !!GetEdge(vertex1, vertex2); }
    /// This very edge.
    bool ContainsEdge(const EdgePtr& edge) const { return edge && GetEdge(edge->Vertex1, edge->Vertex2) == edge; }
    /// It replaces the edges that it would double. Without `addVertices`, one with an unknown end is left out.
    /// Throws NullReference for none.
    bool AddEdge(const EdgePtr& edge, bool addVertices = false);
    /// What `GetEdge` finds, directed or not; or else a new edge, added with its vertices.
    EdgePtr AddEdge(const VertexPtr& vertex1, const VertexPtr& vertex2, bool directed);
    bool AddEdges(const EdgeList& list) {
        return Any(list, [&](auto& edge) { return AddEdge(edge); });
    }
    bool RemoveEdge(const EdgePtr& edge) {
        return ContainsEdge(edge) && RemoveEdge(edge->Vertex1, edge->Vertex2, true);
    }
    /// Removes what `GetEdge` finds and, unless `directed`, the edge back with it.
    bool RemoveEdge(VertexPtr vertex1, VertexPtr vertex2, bool directed);
    bool RemoveEdges(const EdgeList& list) {
        return Any(list, [&](auto& edge) { return RemoveEdge(edge); });
    }
    bool RemoveIncidentEdges(VertexPtr vertex);
    void ClearEdges();
    void SetEdges(const EdgeList& list);

    /// Two vertices stay adjacent when the directed edges between them have been removed one by one.
    Corvane::Sequence<VertexPtr> EnumerateAdjacentVertices(const VertexPtr& vertex) const;
    int CountAdjacentVertices(const VertexPtr& vertex) const { return int(LinksOf(vertex).size()); }
    /// An undirected edge leads both from and to each of its ends.
    Corvane::Sequence<EdgePtr> EnumerateEdgesFrom(const VertexPtr& vertex) const {
        return EdgesAt(vertex, true, false);
    }
    Corvane::Sequence<EdgePtr> EnumerateEdgesTo(const VertexPtr& vertex) const { return EdgesAt(vertex, false, true); }
    /// How many lead from it, and how many to it.
    std::pair<int, int> CountEdges(const VertexPtr& vertex) const;
    /// Both kinds, each edge once.
    Corvane::Sequence<EdgePtr> EnumerateIncidentEdges(const VertexPtr& vertex) const {
        return EdgesAt(vertex, true, true);
    }
    int CountIncidentEdges(const VertexPtr& vertex) const;

    /// Removes the source, even if it is the target. The target gets copies of its edges, where it can't go that way
    /// yet. Throws InvalidOperation for an unknown vertex.
    void Merge(VertexPtr sourceVertex, VertexPtr targetVertex);
    /// Leads an edge, and the edge back if there is one, through a new vertex with the data of `Vertex1`. The halves
    /// are copies. Throws InvalidOperation for an unknown edge.
    VertexPtr Split(EdgePtr edge);

    void SetVertexTags(int vertexTag);
    void SetEdgeTags(int edgeTag);
    void SetTags(int vertexTag, int edgeTag);

    /// An edge, and the vertex that it has led to.
    using Step = std::pair<EdgePtr, VertexPtr>;
    /// Follows a chain up to a fork, a dead end or the start; with `includeFirst` the start comes first, without an
    /// edge. Edges that only lead into the chain are no fork: a directed way into a ring goes round it for ever.
    /// The first step throws InvalidOperation for an unknown vertex.
    Corvane::Sequence<Step> Walk(const VertexPtr& startVertex, const VertexPtr& nextVertex, bool includeFirst) const;

    /// Whether to go on through a vertex that an edge has led to; a seed comes without one. Must not change the graph.
    using Callback = std::function<bool(const EdgePtr&, const VertexPtr&)>;
    /// Spreads from the seeds in waves, along edges (`from`), against them (`to`) or both, over each edge once.
    /// Afterwards a vertex's tag is its depth, an edge's the depth that it was followed from, and all others are -1.
    void Propagate(const VertexList& seeds, const Callback& callback, bool from, bool to);
    void Propagate(const VertexPtr& seed, const Callback& callback, bool from, bool to) {
        Propagate(VertexList{seed}, callback, from, to);
    }

private:
    /// What joins a vertex and a neighbour, whose own link mirrors it. An undirected edge fills both places.
    struct Link {
        EdgePtr EdgeFrom, EdgeTo;

        int Count() const { return EdgeFrom && EdgeTo && EdgeFrom != EdgeTo ? 2 : EdgeFrom || EdgeTo; }
        /// The edges of the wanted kinds, each once; null in place of the others.
        std::array<EdgePtr, 2> UniqueEdges(bool from, bool to) const {
            return {from ? EdgeFrom : nullptr, to && !(from && EdgeTo == EdgeFrom) ? EdgeTo : nullptr};
        }
    };
    using Links = std::unordered_map<VertexPtr, Link>;

    const Links& LinksOf(const VertexPtr& vertex) const;
    Link LinkOf(const VertexPtr& vertex, const VertexPtr& neighbour) const;
    void SetLink(const VertexPtr& vertex, const VertexPtr& neighbour, const Link& link);
    void AddCopy(const TEdge& edge, const VertexPtr& vertex1, const VertexPtr& vertex2);
    Corvane::Sequence<EdgePtr> EdgesAt(const VertexPtr& vertex, bool from, bool to) const;
    EdgePtr OnlyWayOn(const VertexPtr& vertex, const VertexPtr& previous) const;
    template<class T> Corvane::Sequence<T> WhileUnchanged(std::function<Corvane::Walk<T>()> start) const;

    static void RequireSame(std::uint64_t noted, std::uint64_t present) {
        if (noted != present)
            throw Corvane::InvalidOperation("Graph was modified; enumeration operation may not execute.");
    }
    void RequireVertex(const VertexPtr& vertex, const char* role) const {
        if (!ContainsVertex(vertex))
            throw Corvane::InvalidOperation(Corvane::Format("{0} vertex is not in the graph", role));
    }
    /// Asks all, also after the first yes.
    static bool Any(const auto& list, auto change) { return std::ranges::count_if(list, change) > 0; }

    std::unordered_map<VertexPtr, Links> vertices;
    int edgeCount = 0;
    std::uint64_t version = 0, vertexVersion = 0; // count all changes, and those of the vertices
};

} // namespace Orvel::ToolKit::Graphs

#include "graphics/graph/GraphChanges.h"
#include "graphics/graph/GraphWalks.h"
