using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>Stores a building's id and level in its object.</summary>
internal sealed class BuildingIdentity : Component
{
    /// <summary>Id that stands for no building.</summary>
    public const int None = -1;

    /// <summary>Id of a new building that the server doesn't know yet.</summary>
    public const int New = 0;

    /// <summary>The building's id on its island; <see cref="None"/> until it is set, and while the object is being destroyed.</summary>
    public int SeverID = None;

    /// <summary>The level that the building's model shows, or will show once it is loaded.</summary>
    public int Level;

    /// <summary>Returns the id that is stored in a building's object; <see cref="None"/> for any other object.</summary>
    public static int GetId(SceneObject? thing) => thing != null && thing.TryGetComponent<BuildingIdentity>(out var building) ? building.SeverID : None;

    /// <summary>Returns the building with this id among the children of the root, or null. Also finds small buildings that stand on them.</summary>
    public static SceneObject? Find(Transform? root, int severID)
    {
        for (var i = 0; root != null && i < root.ChildCount; i++)
        {
            var child = root.Child(i).Owner;
            if (!child.TryGetComponent<BuildingIdentity>(out var building))
            {
                continue;
            }
            var found = building.SeverID == severID ? child : Find(child.Transform, severID);
            if (found != null)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary>Attaches a small building to the building below it, so that they move together.</summary>
    public static void AttachToBuildingBelow(SceneObject small, Transform root, BaseGrid ground)
    {
        if (ground.Find(GetId(small)) is { GridType: MapGridData.Covered } cell && // the cell belongs to another building, on which the small one stands
            Find(root, ground.HostOf(cell.posX, cell.posY).SeverID) is var host && host != null)
        {
            small.Transform.SetParent(host.Transform);
        }
    }
}
