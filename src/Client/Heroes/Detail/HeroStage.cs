using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Render;

namespace Vantor.UI.Role;

/// <summary>Shows the figure of a hero, or a building, on a pedestal. The player turns it with a finger.</summary>
[ForContent]
public sealed class HeroStage : Component, ISelect
{
    /// <summary>Canvas units per unit of the world.</summary>
    public float Scale = 118;

    /// <summary>How far the pedestal is below the middle of this element, in canvas units.</summary>
    public float Down = 205;

    /// <summary>Tilt of the pedestal in degrees, so that the player looks slightly down on it.</summary>
    private static readonly Vector3 _tilt = new(-12, 0, 0);

    /// <summary>Heading of a hero in degrees, almost towards the player.</summary>
    private const float _heroHeading = 165;
    private TouchCtrl? _touch;

    /// <summary>The time (<see cref="Time.Now"/>) at which the hero's entrance ends. Until then the figure can't be turned.</summary>
    private double _entranceEnd;
    private SceneObject? _pedestal;

    /// <summary>The hero on the pedestal or, despite the name, the building; null for none.</summary>
    private SceneObject? Go_Role;

    /// <summary>Shows a hero, who leaps onto the pedestal.</summary>
    public void ShowRoleObj(int heroId)
    {
        const float leapSeconds = 0.7f;
        var hero = Show(ResourcesMgr.GetInstance().GetHighModulusHeroAssetInfo(heroId), _heroHeading);
        if (hero != null && hero.GetComponentInChildren<Animator>() is var animator && animator != null)
        {
            animator.SetTrigger("_born");
            _entranceEnd = Time.Now + leapSeconds;
        }
    }

    /// <summary>Lets the shown hero cheer.</summary>
    public void Cheer()
    {
        if (Go_Role != null && Go_Role.GetComponentInChildren<Animator>() is var animator && animator != null)
        {
            animator.SetTrigger("cheer");
        }
    }

    /// <summary>Shows a building as it looks at this level.</summary>
    /// <param name="width">Width of the building in units of the world.</param>
    public void ShowBuilding(int buildingId, int level, float width)
    {
        const float buildingHeading = 335; // degrees
        const float maxWidth = 3;
        const float maxHeight = 3;
        const int forAllRaces = 0; // 1 is for models of a single race
        var model = Show(ResourcesMgr.GetInstance().GetBuildingAssetInfo(buildingId, level, forAllRaces), buildingHeading);
        if (model != null)
        {
            BuildingController.ShowFormOfLevel(model, level + 1); // only changes cores; the method counts levels from 1
            var top = model.Transform.Find("UI_statusbar"); // the point just above the building for its status bar
            model.Transform.LocalScale = new Vector3(MathF.Min(maxWidth / width, top == null ? 1 : maxHeight / top.LocalPosition.Y));
        }
    }

    /// <summary>Removes the figure. The pedestal stays.</summary>
    public void Clear()
    {
        if (Go_Role != null)
        {
            HeroLook.RemoveModel(Go_Role);
        }
        Go_Role = null;
    }

    /// <summary>Replaces the model on the pedestal. Returns null if the new one can't be loaded.</summary>
    /// <param name="heading">Heading of the model in degrees.</param>
    private SceneObject? Show(AssetInfo? asset, float heading)
    {
        const float pedestalHeight = 0.075f; // so that feet don't sink in
        if (_pedestal == null)
        {
            _pedestal = new SceneObject("Stand", new Transform(), Transform) { Layer = Owner.Layer };
            _pedestal.Transform.LocalPosition = new Vector3(0, -Down, 0);
            _pedestal.Transform.LocalEulerAngles = _tilt;
            _pedestal.Transform.LocalScale = new Vector3(Scale);
            AddModel(ABResourcesFolder.GetInstance().UI.Role.RoleShow.RoleShow_BG_prefab)!.Transform.LocalPosition = new Vector3(0, -pedestalHeight, 0);
            HeroLook.AddShadow(_pedestal.Transform);
            _touch = UIMgr.instance.GetUICamera().AddComponent<TouchCtrl>();
            _touch.GO_Role_Show = Owner;
            _touch.TouchMoveEvent += TurnFigure;
        }
        Clear();
        Go_Role = asset == null ? null : AddModel(asset);
        if (Go_Role != null)
        {
            Go_Role.Transform.LocalEulerAngles = new Vector3(0, heading, 0);
            Go_Role.Transform.LocalScale = Vector3.One;
            HeroLook.AddInk(Go_Role); // the outline that all figures on screens have
        }
        return Go_Role;
    }

    protected override void Destroyed() => Destroy(_touch);

    /// <summary>Does nothing. The element only has to be selectable for <see cref="TouchCtrl"/>.</summary>
    void ISelect.OnSelect(PointerEvent pointer)
    {
    }

    private void TurnFigure(int touchCount, float dx, float dy)
    {
        const float degreesPerUnit = 100; // TouchCtrl reports the moved pixels multiplied by the frame's seconds
        if (Go_Role != null && Time.Now >= _entranceEnd)
        {
            Go_Role.Transform.LocalEulerAngles += new Vector3(0, dx * degreesPerUnit, 0);
        }
    }

    private SceneObject? AddModel(AssetInfo asset)
    {
        var model = ResourcesManager.Instance.Instantiate(asset, _pedestal!.Transform);
        if (model != null)
        {
            model.SetLayerRecursively(Owner.Layer);
        }
        return model;
    }
}
