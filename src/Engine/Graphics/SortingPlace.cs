namespace Vantor.Engine;

/// <summary>Where a transparent thing stands in the order: by layer, order and queue, then the farthest first.</summary>
internal readonly record struct SortingPlace(int Layer, int Order, int Queue, float Distance, int Id) : IComparable<SortingPlace>
{
    public int CompareTo(SortingPlace other) =>
        Layer != other.Layer ? Layer.CompareTo(other.Layer)
        : Order != other.Order ? Order.CompareTo(other.Order)
        : Queue != other.Queue ? Queue.CompareTo(other.Queue)
        : Distance != other.Distance ? other.Distance.CompareTo(Distance)
        : Id.CompareTo(other.Id); // so that equals don't change places from frame to frame
}
