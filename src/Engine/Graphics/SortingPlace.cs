namespace Vantor.Engine;

/// <summary>The place of a transparent object in the drawing order. All solid objects are drawn before.</summary>
/// <param name="Mesh">Id of the mesh if its copies can be drawn in any order; 0 if they must be sorted by distance.</param>
internal readonly record struct SortingPlace(int Layer, int Order, int Queue, int Mesh, float Distance, int Id) : IComparable<SortingPlace>
{
    public int CompareTo(SortingPlace other) =>
        Layer != other.Layer ? Layer.CompareTo(other.Layer)
        : Order != other.Order ? Order.CompareTo(other.Order)
        : Queue != other.Queue ? Queue.CompareTo(other.Queue)
        : Mesh != other.Mesh ? other.Mesh.CompareTo(Mesh)
        : Distance != other.Distance ? other.Distance.CompareTo(Distance)
        : Id.CompareTo(other.Id); // keeps the order of equal objects the same in every frame
}
