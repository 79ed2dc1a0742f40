namespace Vantor.Engine;

/// <summary>
/// The place of a transparent object in the drawing order: by sorting layer, sorting order and queue, then the farthest first. All solid
/// objects are drawn before.
/// </summary>
/// <param name="Mesh">
/// Id of the mesh if the shader can draw its objects in any order; 0 if they must be sorted by distance. Objects with an id are drawn first
/// within their queue, with all copies of a mesh together.
/// </param>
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
