#pragma once
#include "corvane/core/Error.h"
#include "corvane/core/TypeName.h"
#include "corvane/system/Format.h"

#include <algorithm>
#include <climits>
#include <memory>

namespace Orvel::ToolKit::Graphs {

namespace Detail {
/// What can't be written shows the name of its type.
template<class TData> std::string DataText(const TData& data) {
    if constexpr (requires { data.ToString(); })
        return data.ToString();
    else if constexpr (std::convertible_to<TData, Corvane::FormatValue>)
        return Corvane::Format("{0}", data);
    else
        return std::string(Corvane::NameOf<TData>());
}
} // namespace Detail

template<class TVertex, class TData = void> class GraphEdge;

/// The base of all edges. It keeps its two vertices alive; a directed one leads from the first to the second.
template<class TVertex> class GraphEdge<TVertex> {
public:
    using VertexPtr = std::shared_ptr<TVertex>;

    const VertexPtr Vertex1, Vertex2;
    const bool IsDirected;
    int Tag = 0; // free for algorithms

    /// Throws NullReference for a missing vertex, and InvalidOperation for the same one twice.
    GraphEdge(VertexPtr vertex1, VertexPtr vertex2, bool isDirected)
        : Vertex1(std::move(vertex1)),
          Vertex2(std::move(vertex2)),
          IsDirected(isDirected) {
        if (!Vertex1 || !Vertex2) throw Corvane::NullReference(Vertex1 ? "vertex2" : "vertex1");
        if (Vertex1 == Vertex2) throw Corvane::InvalidOperation("vertex1 cannot be the same as vertex2");
    }
    virtual ~GraphEdge() = default;

    /// The other end; null for a vertex that is no end.
    VertexPtr GetOpposite(const VertexPtr& vertex) const {
        return vertex == Vertex1 ? Vertex2 : vertex == Vertex2 ? Vertex1 : nullptr;
    }
    VertexPtr operator[](const VertexPtr& vertex) const { return GetOpposite(vertex); }
    bool IsFrom(const VertexPtr& vertex) const { return vertex == Vertex1 || (!IsDirected && vertex == Vertex2); }
    bool IsTo(const VertexPtr& vertex) const { return vertex == Vertex2 || (!IsDirected && vertex == Vertex1); }

    /// A new edge like this one, the other way round.
    std::shared_ptr<GraphEdge> operator-() const { return Tagged<GraphEdge>(Vertex2, Vertex1, IsDirected); }
    /// A new edge like this one, which carries something.
    template<class TData> std::shared_ptr<GraphEdge<TVertex, TData>> WithData(TData data) const {
        return Tagged<GraphEdge<TVertex, TData>>(Vertex1, Vertex2, IsDirected, std::move(data));
    }
    /// Takes over what another edge carries; for those who carry something.
    virtual void CopyData(const GraphEdge&) {}

    /// Whether both can be followed from the same vertex to the same vertex. A graph goes by identity instead.
    virtual bool Equals(const std::shared_ptr<const GraphEdge>& other) const {
        if (!other) return false;
        if (Vertex1 == other->Vertex1 && Vertex2 == other->Vertex2) return true;
        return !(IsDirected && other->IsDirected) && Vertex1 == other->Vertex2 && Vertex2 == other->Vertex1;
    }
    virtual int GetHashCode() const { return CalculateHashCode(Vertex1, Vertex2) & INT_MAX; }
    /// The same in both orders.
    static int CalculateHashCode(const VertexPtr& vertex1, const VertexPtr& vertex2) {
        const int a = int(std::hash<VertexPtr>()(vertex1)), b = int(std::hash<VertexPtr>()(vertex2));
        return int(unsigned(std::max(a, b)) ^ unsigned(std::min(a, b)) * 33);
    }
    virtual std::string ToString() const { return Corvane::Format("({0}):{1}", EndsText(), Tag); }

protected:
    std::string EndsText() const { return Vertex1->ToString() + (IsDirected ? " -> " : " -- ") + Vertex2->ToString(); }
    template<class TEdge, class... Arguments> std::shared_ptr<TEdge> Tagged(Arguments&&... arguments) const {
        auto edge = std::make_shared<TEdge>(std::forward<Arguments>(arguments)...);
        edge->Tag = Tag;
        return edge;
    }
};

/// An edge that carries something.
template<class TVertex, class TData> class GraphEdge : public GraphEdge<TVertex> {
public:
    TData Data;

    GraphEdge(std::shared_ptr<TVertex> vertex1, std::shared_ptr<TVertex> vertex2, bool isDirected, TData data = {})
        : GraphEdge<TVertex>(std::move(vertex1), std::move(vertex2), isDirected),
          Data(std::move(data)) {}

    GraphEdge& SetData(TData data) {
        Data = std::move(data);
        return *this;
    }
    std::shared_ptr<GraphEdge> operator-() const {
        return this->template Tagged<GraphEdge>(this->Vertex2, this->Vertex1, this->IsDirected, Data);
    }
    void CopyData(const GraphEdge<TVertex>& edge) override {
        if (auto* alike = dynamic_cast<const GraphEdge*>(&edge)) Data = alike->Data;
    }
    std::string ToString() const override {
        return Corvane::Format("({0} | {1}):{2}", this->EndsText(), Detail::DataText(Data), this->Tag);
    }
};

} // namespace Orvel::ToolKit::Graphs
