namespace Vantor.Engine;

/// <summary>
/// The place of a transparent object in the drawing order: by sorting layer, sorting order and queue, then the farthest first. All solid
/// objects are drawn before.
/// </summary>
/// <param name="Mesh">
/// Id of the mesh if the object's distance doesn't matter; 0 for all others. Distance doesn't matter if the shader works in any order, or if
/// it writes depth, like the shader of clouds. Such objects are drawn first within their queue, with all copies of a mesh together.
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
