#pragma once
#include "graphics/graph/GraphEdge.h"

namespace Orvel::ToolKit::Graphs {

template<class TData = void> class GraphVertex;

/// The base of all vertices, which are made by `std::make_shared` and told apart by identity. A vertex knows neither
/// its edges nor its graphs.
template<> class GraphVertex<> : public std::enable_shared_from_this<GraphVertex<>> {
public:
    int Tag = 0; // free for algorithms

    virtual ~GraphVertex() = default;

    /// A new edge from here, directed (`To`) or not (`Link`). Throws InvalidOperation unless this is a TVertex, too.
    template<class TVertex> auto To(const std::shared_ptr<TVertex>& vertex) { return NewEdge(vertex, true); }
    template<class TVertex> auto Link(const std::shared_ptr<TVertex>& vertex) { return NewEdge(vertex, false); }
    template<class TVertex, class TData> auto To(const std::shared_ptr<TVertex>& vertex, TData data) {
        return To(vertex)->WithData(std::move(data));
    }
    template<class TVertex, class TData> auto Link(const std::shared_ptr<TVertex>& vertex, TData data) {
        return Link(vertex)->WithData(std::move(data));
    }

    /// Takes over what another vertex carries; for those who carry something.
    virtual void CopyData(const GraphVertex&) {}
    virtual std::string ToString() const { return Corvane::Format("{{}}:{0}", Tag); }

private:
    template<class TVertex>
    std::shared_ptr<GraphEdge<TVertex>> NewEdge(const std::shared_ptr<TVertex>& vertex, bool isDirected) {
        auto self = std::dynamic_pointer_cast<TVertex>(shared_from_this());
        if (!self) throw Corvane::InvalidOperation(Corvane::Format("The vertex is no {0}", Corvane::NameOf<TVertex>()));
        return std::make_shared<GraphEdge<TVertex>>(std::move(self), vertex, isDirected);
    }
};

/// A vertex that carries something.
template<class TData> class GraphVertex : public GraphVertex<> {
public:
    TData Data{};

    GraphVertex() = default;
    explicit GraphVertex(TData data) : Data(std::move(data)) {}

    GraphVertex& SetData(TData data) {
        Data = std::move(data);
        return *this;
    }
    void CopyData(const GraphVertex<>& vertex) override {
        if (auto* alike = dynamic_cast<const GraphVertex*>(&vertex)) Data = alike->Data;
    }
    std::string ToString() const override { return Corvane::Format("{{{0}}}:{1}", Detail::DataText(Data), Tag); }
};

} // namespace Orvel::ToolKit::Graphs
