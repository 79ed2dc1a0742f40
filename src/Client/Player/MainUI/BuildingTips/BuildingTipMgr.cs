using Vantor.Sys.Building.Data;

namespace Vantor.UI.Main.BuildingTips;

/// <summary>The tips over the buildings of a scene. Each building has at most one tip of a kind.</summary>
/// <param name="parent">Parent of the tips.</param>
/// <param name="scene">The scene where the buildings stand.</param>
public sealed partial class BuildingTipMgr(Transform parent, ISceneController scene)
{
    /// <summary>Height of the camera at which tips have the size in their skins.</summary>
    private const float _heightForFullSize = 30;

    private static readonly TipType[] TipTypeArray = Enum.GetValues<TipType>();

    private readonly Dictionary<(int Building, TipType Kind), BuildingTipBase> TipList = [];

    /// <summary>Shows or updates a tip over a building. Doesn't create a tip that would be empty.</summary>
    /// <param name="payload">What the tip shows, if this isn't part of the building's data; null for most tips.</param>
    public void ShowTip(BuildingData building, TipType kind, object? payload = null)
    {
        var key = (building.IndexId, kind);
        if (TipList.TryGetValue(key, out var tip) && tip != null)
        {
            tip.ShowTip(building, payload);
            return;
        }
        tip = CreateTip(kind);
        if (!tip.ShowTip(building, payload))
        {
            EngineObject.Destroy(tip.Owner);
            return;
        }
        if (kind != TipType.UpgradeProcess)
        {
            tip.Transform.SetAsFirstSibling(); // other tips mustn't cover a countdown
        }
        TipList[key] = tip;
        PlaceTip(building.IndexId, tip, GetScale());
    }

    public BuildingTipBase? GetTip(int building, TipType kind) => TipList.GetValueOrDefault((building, kind));

    /// <summary>Hides a tip, or shows it again. Only <see cref="TipType.BuildingResource"/> and <see cref="TipType.UpgradeProcess"/> can be shown again.</summary>
    public void SetTipVisible(int building, TipType kind, bool isVisible)
    {
        var tip = GetTip(building, kind);
        if (tip != null)
        {
            tip.SetVisible(isVisible);
        }
    }

    /// <summary>Moves and scales the tips with the camera. Called every frame.</summary>
    public void RefreshTipPosition()
    {
        var scale = GetScale();
        foreach (var ((building, _), tip) in TipList)
        {
            if (tip != null)
            {
                PlaceTip(building, tip, scale);
            }
        }
    }

    /// <summary>Moves an area up or down until it covers no countdown, and returns its new y coordinate.</summary>
    public float FindFreeY(Rect area, bool isAbove)
    {
        const float gap = 4; // between the area and a countdown
        while (FindCountdown(area) is { } countdown)
        {
            area = area with { Y = isAbove ? countdown.Max.Y + gap : countdown.Y - gap - area.Height };
        }
        return area.Y;
    }

    public void CloseTip(int building, TipType kind)
    {
        if (TipList.Remove((building, kind), out var tip) && tip != null)
        {
            EngineObject.Destroy(tip.Owner);
        }
    }

    public void CloseTip(int building)
    {
        foreach (var kind in TipTypeArray)
        {
            CloseTip(building, kind);
        }
    }

    public void CloseAllTip()
    {
        foreach (var tip in TipList.Values)
        {
            if (tip != null)
            {
                EngineObject.Destroy(tip.Owner);
            }
        }
        TipList.Clear();
    }

    private static float GetScale()
    {
        var camera = Camera.Main;
        return camera == null || camera.Transform.LocalPosition.Y <= 0 ? 1 : _heightForFullSize / camera.Transform.LocalPosition.Y;
    }

    /// <summary>Returns the area of a visible countdown that this area covers, at least in part; null if there is none.</summary>
    private Rect? FindCountdown(Rect area)
    {
        foreach (var ((_, kind), tip) in TipList)
        {
            if (kind == TipType.UpgradeProcess && tip != null && tip.Owner.ActiveSelf && tip.Area is var countdown && countdown.Overlaps(area))
            {
                return countdown;
            }
        }
        return null;
    }

    private void PlaceTip(int building, BuildingTipBase tip, float scale)
    {
        tip.SetScale(scale);
        tip.SetPosition(scene.GetVerticesUI(building)); // where the building's roof is on the screen
    }

    private BuildingTipBase CreateTip(TipType kind)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Main.BuildingButton.Prefab;
        return kind switch
        {
            TipType.UpgradeProcess => Make<UpgradeProcessTip>(skins.UpdateProcess_prefab),
            TipType.BuildingResource => Make<BuildingResourceTip>(skins.BuildingTip_prefab),
            TipType.HeroSync => Make<HeroSyncTip>(skins.HeroSyncTip_prefab),
            TipType.Activity => Make<ActivityTip>(skins.HeroSyncTip_prefab),
            TipType.HeroGarrision => Make<HeroGarrisionTip>(skins.HeroSyncTip_prefab),
            _ => throw new ArgumentOutOfRangeException(nameof(kind), kind, null),
        };
    }

    private T Make<T>(AssetInfo skin) where T : BuildingTipBase, new()
    {
        var tip = ResourcesManager.Instance.Instantiate(skin, parent)!;
        ((RectTransform)tip.Transform).Pivot = new Vector2(0.5f, 0); // the lower edge touches the roof
        return tip.AddComponent<T>();
    }
}
