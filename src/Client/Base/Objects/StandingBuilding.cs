using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <summary>Says which building of its base an object is. That is how the objects of buildings are found.</summary>
internal sealed class StandingBuilding : Component
{
    public const int None = -1;

    /// <summary>The server doesn't know it yet.</summary>
    public const int New = 0;

    /// <summary>The building's id in its base. None has one that goes.</summary>
    public int SeverID = None;

    public static int IdOf(SceneObject? thing) => thing != null && thing.TryGetComponent<StandingBuilding>(out var building) ? building.SeverID : None;

    /// <summary>The object of a building below a root. Small ones hang under those on which they stand.</summary>
    public static SceneObject? Find(Transform? root, int severID)
    {
        for (var i = 0; root != null && i < root.ChildCount; i++)
        {
            var thing = root.Child(i).Owner;
            if (!thing.TryGetComponent<StandingBuilding>(out var building))
            {
                continue;
            }
            var found = building.SeverID == severID ? thing : Find(thing.Transform, severID);
            if (found != null)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary>A small building goes where the one goes on which it stands, once that is there.</summary>
    public static void HangOnHost(SceneObject small, Transform root, BaseGrid ground)
    {
        if (ground.Find(IdOf(small)) is { GridType: MapGridData.Covered } cell &&
            Find(root, ground.HostOf(cell.posX, cell.posY).SeverID) is var host && host != null)
        {
            small.Transform.SetParent(host.Transform);
        }
    }
}
