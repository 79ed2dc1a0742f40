namespace Vantor.Engine;

/// <summary>Where a transparent thing stands in the order: by layer, order and queue, then the farthest first.</summary>
/// <param name="Mesh">Of those that hide what is behind them, such as clouds, or needn't be sorted: they come first, copies of a mesh together. 0 for all others.</param>
internal readonly record struct SortingPlace(int Layer, int Order, int Queue, int Mesh, float Distance, int Id) : IComparable<SortingPlace>
{
    public int CompareTo(SortingPlace other) =>
        Layer != other.Layer ? Layer.CompareTo(other.Layer)
        : Order != other.Order ? Order.CompareTo(other.Order)
        : Queue != other.Queue ? Queue.CompareTo(other.Queue)
        : Mesh != other.Mesh ? other.Mesh.CompareTo(Mesh)
        : Distance != other.Distance ? other.Distance.CompareTo(Distance)
        : Id.CompareTo(other.Id); // so that equals don't change places from frame to frame
}
