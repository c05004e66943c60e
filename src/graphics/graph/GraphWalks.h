/*
 * Looks up links, counts edges and produces the lazy sequences, the chain walk and the spreading
 * in waves. The reading goes through `LinksOf`, which treats an unknown vertex as one without
 * links. The sequences are coroutines that run over the graph's own maps, so after each pause they
 * compare a noted counter with the present one before they touch an iterator again. `Propagate`
 * runs at once instead and uses the tags of vertices and edges as its memory.
 */
#pragma once
// How a Graph is read and walked. Only Graph.h includes this.

namespace Orvel::ToolKit::Graphs {

template<class V, class E> auto Graph<V, E>::LinksOf(const VertexPtr& vertex) const -> const Links& {
    // One shared empty map lets this return a reference in both cases. A reference to real links
    // survives the adding of vertices, but not the removal of its own vertex.
    static const Links none;
    const auto found = vertices.find(vertex);
    return found == vertices.end() ? none : found->second;
}

// Returns a copy, so that `AddEdge`, `RemoveEdge` and `Merge` can still read the old link, and
// keep its edges alive, while they change the maps.
template<class V, class E> auto Graph<V, E>::LinkOf(const VertexPtr& vertex, const VertexPtr& neighbour) const -> Link {
    const Links& links = LinksOf(vertex);
    const auto found = links.find(neighbour);
    return found == links.end() ? Link() : found->second;
}

template<class V, class E> std::pair<int, int> Graph<V, E>::CountEdges(const VertexPtr& vertex) const {
    int from = 0, to = 0;
    for (const auto& [neighbour, link] : LinksOf(vertex)) {
        // An undirected edge counts on both sides: with one such edge and one directed edge out,
        // the result is {2, 1}, while `CountIncidentEdges` gives 2.
        if (link.EdgeFrom) ++from;
        if (link.EdgeTo) ++to;
    }
    return {from, to};
}

template<class V, class E> int Graph<V, E>::CountIncidentEdges(const VertexPtr& vertex) const {
    int count = 0;
    for (const auto& [neighbour, link] : LinksOf(vertex)) count += link.Count();
    return count;
}

// Sequences hand out copies: what a caller removes from the graph stays usable in the same pass.

template<class V, class E> template<class T>
Corvane::Sequence<T> Graph<V, E>::WhileUnchanged(std::function<Corvane::Walk<T>()> start) const {
    // The version is noted when the sequence is made, not when a pass starts, so a change in
    // between already fails the first step.
    return Corvane::Sequence<T>([this, noted = version, start = std::move(start)]() -> Corvane::Walk<T> {
        RequireSame(noted, version);
        // The check stands in the loop's increment so that it runs before `Next` resumes the inner
        // walk, whose iterators a change may have invalidated.
        for (Corvane::Walk<T> walk = start(); const T* value = walk.Next(); RequireSame(noted, version))
            co_yield T(*value);
    });
}

template<class V, class E> auto Graph<V, E>::Vertices() const -> Corvane::Sequence<VertexPtr> {
    return Corvane::Sequence<VertexPtr>([this]() -> Corvane::Walk<VertexPtr> {
        // Noted at the start of the walk, and from the counter for vertices alone, so a caller may
        // add and remove edges while going through the vertices.
        const std::uint64_t noted = vertexVersion;
        for (const auto& [vertex, links] : vertices) {
            co_yield VertexPtr(vertex);
            RequireSame(noted, vertexVersion);
        }
    });
}

template<class V, class E> auto Graph<V, E>::Edges() const -> Corvane::Sequence<EdgePtr> {
    return WhileUnchanged<EdgePtr>([this]() -> Corvane::Walk<EdgePtr> {
        for (const auto& [vertex, links] : vertices)
            for (const auto& [neighbour, link] : links)
                if (link.EdgeFrom && link.EdgeFrom->Vertex1 == vertex) co_yield link.EdgeFrom;
    });
}

template<class V, class E> auto Graph<V, E>::EnumerateAdjacentVertices(const VertexPtr& vertex) const
    -> Corvane::Sequence<VertexPtr> {
    // Captures the vertex by value, as the caller's reference may be gone by the time the sequence
    // is walked.
    return WhileUnchanged<VertexPtr>([=, this]() -> Corvane::Walk<VertexPtr> {
        for (const auto& [neighbour, link] : LinksOf(vertex)) co_yield neighbour;
    });
}

template<class V, class E> auto Graph<V, E>::EdgesAt(const VertexPtr& vertex, bool from, bool to) const
    -> Corvane::Sequence<EdgePtr> {
    return WhileUnchanged<EdgePtr>([=, this]() -> Corvane::Walk<EdgePtr> {
        for (const auto& [neighbour, link] : LinksOf(vertex))
            for (const EdgePtr& edge : link.UniqueEdges(from, to))
                if (edge) co_yield edge;
    });
}

template<class V, class E> auto Graph<V, E>::OnlyWayOn(const VertexPtr& vertex, const VertexPtr& previous) const
    -> EdgePtr {
    EdgePtr way;
    for (const auto& [neighbour, link] : LinksOf(vertex)) {
        // Going straight back is no way on, and a link with only an edge towards this vertex isn't
        // one either.
        if (neighbour == previous || !link.EdgeFrom) continue;
        // A second way makes a fork, which gives null just like a dead end.
        if (way) return nullptr;
        way = link.EdgeFrom;
    }
    return way;
}

template<class V, class E> auto Graph<V, E>::Walk(const VertexPtr& startVertex, const VertexPtr& nextVertex,
                                                  bool includeFirst) const -> Corvane::Sequence<Step> {
    return Corvane::Sequence<Step>([=, this, noted = version]() -> Corvane::Walk<Step> {
        RequireSame(noted, version);
        RequireVertex(startVertex, "Start");
        RequireVertex(nextVertex, "Next");
        if (includeFirst) co_yield Step(nullptr, startVertex);
        RequireSame(noted, version);

        VertexPtr previous = startVertex;
        for (EdgePtr edge = GetEdge(startVertex, nextVertex); edge;) {
            const VertexPtr reached = edge->GetOpposite(previous);
            co_yield Step(edge, reached);
            // Comes after the yield, so a ring ends with the start itself: in A -- B -- C -- A,
            // walking from A to B gives B, C and A.
            if (reached == startVertex) break;
            RequireSame(noted, version);
            edge = OnlyWayOn(reached, previous);
            previous = reached;
        }
    });
}

template<class V, class E>
void Graph<V, E>::Propagate(const VertexList& seeds, const Callback& callback, bool from, bool to) {
    SetTags(-1, -1);
    if (!from && !to) return;

    std::unordered_set<VertexPtr> nextWave;
    auto offer = [&, noted = version](const EdgePtr& edge, const VertexPtr& vertex, int depth) {
        const int oldTag = vertex->Tag;
        // Tagged before the callback, which can thus read the depth. A refusal puts the old tag
        // back, so the vertex may be offered again along another edge: with A -> B refused, but A
        // -> C and C -> B accepted, B ends with 2.
        if (oldTag < 0) vertex->Tag = depth;
        if (callback(edge, vertex))
            nextWave.insert(vertex);
        else
            vertex->Tag = oldTag;
        RequireSame(noted, version);
    };

    // The set drops repeated seeds, so each is offered once.
    for (const VertexPtr& seed : std::unordered_set(seeds.begin(), seeds.end())) {
        if (!ContainsVertex(seed)) continue;
        seed->Tag = -1; // the callback for another seed may have tagged it
        offer(nullptr, seed, 0);
    }
    while (!nextWave.empty())
        for (const VertexPtr& vertex : std::exchange(nextWave, {}))
            for (const auto& [neighbour, link] : LinksOf(vertex))
                for (const EdgePtr& edge : link.UniqueEdges(from, to)) {
                    // A tag of 0 or more marks an edge as followed, be it from its other end or in
                    // an earlier wave. This is what ends the spreading in a ring.
                    if (!edge || edge->Tag >= 0) continue;
                    edge->Tag = vertex->Tag;
                    offer(edge, edge->GetOpposite(vertex), vertex->Tag + 1);
                }
}

} // namespace Orvel::ToolKit::Graphs
