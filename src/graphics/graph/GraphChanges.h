/*
 * Adds, removes and replaces the vertices and edges of a graph, and keeps three things in step:
 * the mirrored links at both ends, the edge count and the counters that stop running sequences.
 * Edges enter through `AddEdge`, which works out the new link and has `SetLink` write it on both
 * sides. `Merge` and `Split` are built from the same steps and work with copies of edges, since
 * the ends of an edge are const.
 */
#pragma once
// How a Graph changes. Only Graph.h includes this.

namespace Orvel::ToolKit::Graphs {

template<class V, class E> bool Graph<V, E>::AddVertex(const VertexPtr& vertex) {
    if (!vertex) throw Corvane::NullReference("vertex");
    // A known vertex keeps its links, as `try_emplace` leaves an existing entry alone.
    if (!vertices.try_emplace(vertex).second) return false;
    ++version;
    ++vertexVersion;
    return true;
}

template<class V, class E> auto Graph<V, E>::AddVertex() -> VertexPtr {
    auto vertex = std::make_shared<V>();
    AddVertex(vertex);
    return vertex;
}

// Takes the vertex by value, since the caller's reference may be to the very key that is erased.
// The edges must go first: afterwards the neighbours would still hold links to it, and `edgeCount`
// would still include them.
template<class V, class E> bool Graph<V, E>::RemoveVertex(VertexPtr vertex) {
    RemoveIncidentEdges(vertex);
    if (!vertices.erase(vertex)) return false;
    ++version;
    ++vertexVersion;
    return true;
}

template<class V, class E> void Graph<V, E>::ClearVertices() {
    if (vertices.empty()) return;
    vertices.clear();
    edgeCount = 0;
    ++version;
    ++vertexVersion;
}

template<class V, class E> void Graph<V, E>::SetVertices(const VertexList& list) {
    ClearVertices();
    AddVertices(list);
}

template<class V, class E> bool Graph<V, E>::AddEdge(const EdgePtr& edge, bool addVertices) {
    if (!edge) throw Corvane::NullReference("edge");
    const VertexPtr &start = edge->Vertex1, &end = edge->Vertex2;
    if (addVertices) {
        AddVertex(start);
        AddVertex(end);
    } else if (!ContainsVertex(start) || !ContainsVertex(end)) {
        return false;
    }
    const Link old = LinkOf(start, end);
    if (old.EdgeFrom == edge) return false;
    // An undirected edge fills both places and is replaced as a whole, so only a separate edge
    // back survives. With A -> B and B -> A present, a new A -> B keeps B -> A, while a new A -- B
    // replaces both and the count drops from 2 to 1.
    const EdgePtr directedBack = old.EdgeTo != old.EdgeFrom ? old.EdgeTo : nullptr;
    SetLink(start, end, {edge, edge->IsDirected ? directedBack : edge});
    return true;
}

template<class V, class E> auto Graph<V, E>::AddEdge(const VertexPtr& vertex1, const VertexPtr& vertex2, bool directed)
    -> EdgePtr {
    // Only this direction is looked up: with just B -> A present, asking for an undirected A -- B
    // makes a new edge, which replaces B -> A.
    if (EdgePtr present = GetEdge(vertex1, vertex2)) return present;
    auto edge = std::make_shared<E>(vertex1, vertex2, directed);
    AddEdge(edge, true);
    return edge;
}

template<class V, class E> bool Graph<V, E>::RemoveEdge(VertexPtr vertex1, VertexPtr vertex2, bool directed) {
    const Link old = LinkOf(vertex1, vertex2);
    if (!old.EdgeFrom) return false;
    // Only a directed edge can leave one place of the link and spare the other. An undirected one
    // fills both, so it takes the whole link with it, whatever `directed` says.
    if (directed && old.EdgeFrom->IsDirected) {
        SetLink(vertex1, vertex2, {nullptr, old.EdgeTo});
        return true;
    }
    vertices.at(vertex1).erase(vertex2);
    vertices.at(vertex2).erase(vertex1);
    edgeCount -= old.Count();
    ++version;
    return true;
}

template<class V, class E> bool Graph<V, E>::RemoveIncidentEdges(VertexPtr vertex) {
    if (LinksOf(vertex).empty()) return false;
    // Takes the links out first, so the loop walks a map of its own while the mirrored entries are
    // erased at the neighbours.
    for (const auto& [neighbour, link] : std::exchange(vertices.at(vertex), {})) {
        vertices.at(neighbour).erase(vertex);
        edgeCount -= link.Count();
    }
    ++version;
    return true;
}

template<class V, class E> void Graph<V, E>::ClearEdges() {
    if (edgeCount == 0) return;
    for (auto& [vertex, links] : vertices) links.clear();
    edgeCount = 0;
    ++version;
}

template<class V, class E> void Graph<V, E>::SetEdges(const EdgeList& list) {
    ClearEdges();
    AddEdges(list);
}

template<class V, class E> void Graph<V, E>::Merge(VertexPtr sourceVertex, VertexPtr targetVertex) {
    RequireVertex(sourceVertex, "Source");
    RequireVertex(targetVertex, "Target");
    // The loop may add edges because the copies join only the target and the neighbour: the
    // source's links and the set of vertices stay as they are.
    for (const auto& [neighbour, link] : LinksOf(sourceVertex)) {
        // A copy of this edge would join the target to itself, which the constructor of GraphEdge
        // refuses.
        if (neighbour == targetVertex) continue;
        const Link present = LinkOf(targetVertex, neighbour);
        if (link.EdgeFrom && !link.EdgeFrom->IsDirected) {
            // An undirected copy opens both ways, so it is added if either is missing. With S -- N
            // and T -> N, the new T -- N replaces T -> N.
            if (!present.EdgeFrom || !present.EdgeTo) AddCopy(*link.EdgeFrom, targetVertex, neighbour);
            continue;
        }
        if (link.EdgeFrom && !present.EdgeFrom) AddCopy(*link.EdgeFrom, targetVertex, neighbour);
        if (link.EdgeTo && !present.EdgeTo) AddCopy(*link.EdgeTo, neighbour, targetVertex);
    }
    RemoveVertex(sourceVertex);
}

template<class V, class E> auto Graph<V, E>::Split(EdgePtr edge) -> VertexPtr {
    if (!ContainsEdge(edge)) throw Corvane::InvalidOperation("Edge is not in the graph");
    const VertexPtr middle = AddVertex();
    middle->CopyData(*edge->Vertex1);
    // The array holds its own pointers, so both edges outlive their removal. A -> B and B -> A
    // become A -> M, M -> B, B -> M and M -> A; an empty place is null, which `RemoveEdge`
    // declines.
    for (const EdgePtr& whole : LinkOf(edge->Vertex1, edge->Vertex2).UniqueEdges(true, true)) {
        if (!RemoveEdge(whole)) continue;
        AddCopy(*whole, whole->Vertex1, middle);
        AddCopy(*whole, middle, whole->Vertex2);
    }
    return middle;
}

template<class V, class E> void Graph<V, E>::SetVertexTags(int vertexTag) {
    for (const auto& [vertex, links] : vertices) vertex->Tag = vertexTag;
}

template<class V, class E> void Graph<V, E>::SetEdgeTags(int edgeTag) {
    for (const EdgePtr& edge : Edges()) edge->Tag = edgeTag;
}

template<class V, class E> void Graph<V, E>::SetTags(int vertexTag, int edgeTag) {
    SetVertexTags(vertexTag);
    SetEdgeTags(edgeTag);
}

template<class V, class E>
void Graph<V, E>::SetLink(const VertexPtr& vertex, const VertexPtr& neighbour, const Link& link) {
    Link& own = vertices.at(vertex)[neighbour];
    // Counts the change on one side only, before the old link is overwritten. The mirror below has
    // its places swapped and holds the same edges, so counting it too would double them.
    edgeCount += link.Count() - own.Count();
    own = link;
    vertices.at(neighbour)[vertex] = {link.EdgeTo, link.EdgeFrom};
    ++version;
}

template<class V, class E>
void Graph<V, E>::AddCopy(const E& edge, const VertexPtr& vertex1, const VertexPtr& vertex2) {
    // The copy is an E even if the edge is of a derived class. `CopyData` of GraphEdge leaves the
    // tag alone, so it starts at 0.
    auto copy = std::make_shared<E>(vertex1, vertex2, edge.IsDirected);
    copy->CopyData(edge);
    AddEdge(copy);
}

} // namespace Orvel::ToolKit::Graphs
