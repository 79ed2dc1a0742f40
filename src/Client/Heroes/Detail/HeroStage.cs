using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Game.GameResources;

namespace Vantor.UI.Role;

/// <summary>Shows the figure of a hero on a pedestal. The player turns it with a finger.</summary>
public sealed class HeroStage : Component, IDrag
{
    /// <summary>Interface units that a unit of the world takes up.</summary>
    private const float _scale = 118;

    /// <summary>The figure stands below the middle.</summary>
    private static readonly Vector3 _place = new(0, -205, 0);

    /// <summary>The player looks down a little.</summary>
    private static readonly Vector3 _tilt = new(-12, 0, 0);

    /// <summary>The figure looks at the player, past his shoulder.</summary>
    private const float _facing = 165;
    private const float _degreesPerPoint = 0.5f;

    private SceneObject? _stand;
    private SceneObject? Go_Role;

    public void ShowRoleObj(int heroId)
    {
        if (_stand == null)
        {
            _stand = new SceneObject("Stand", new Transform(), Transform) { Layer = Owner.Layer };
            _stand.Transform.LocalPosition = _place;
            _stand.Transform.LocalEulerAngles = _tilt;
            _stand.Transform.LocalScale = new Vector3(_scale);
            Add(ABResourcesFolder.GetInstance().UI.Role.RoleShow.RoleShow_BG_prefab);
        }
        if (Go_Role != null)
        {
            ResourcesManager.Instance.Destroy(Go_Role);
        }
        Go_Role = ResourcesMgr.GetInstance().GetHighModulusHeroAssetInfo(heroId) is { } asset ? Add(asset) : null;
        if (Go_Role != null)
        {
            Go_Role.Transform.LocalEulerAngles = new Vector3(0, _facing, 0);
        }
    }

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (Go_Role != null)
        {
            Go_Role.Transform.LocalEulerAngles -= new Vector3(0, pointer.Delta.X * _degreesPerPoint, 0);
        }
    }

    private SceneObject? Add(AssetInfo asset)
    {
        var made = ResourcesManager.Instance.Instantiate(asset, _stand!.Transform, false);
        if (made != null)
        {
            made.SetLayerRecursively(Owner.Layer);
        }
        return made;
    }
}
