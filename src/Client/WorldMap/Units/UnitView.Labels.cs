namespace Vantor.Game.WorldMap;

/// <content>The part for labels, at most one of each type.</content>
public abstract partial class UnitView
{
    private readonly Dictionary<HUDType, HUD_Base> hudDic = [];
    private bool _areLabelsShown = true;

    /// <summary>
    /// Whether the labels are visible. False while the unit's menu is open, because the menu contains the name. Chat bubbles are always visible.
    /// </summary>
    public bool AreLabelsShown
    {
        set
        {
            _areLabelsShown = value;
            foreach (var label in hudDic.Values)
            {
                ShowOrHide(label);
            }
        }
    }

    /// <summary>The label with the unit's name; null if there is none.</summary>
    public HUD_3D_Base? NameLabel
    {
        get
        {
            foreach (var label in hudDic.Values)
            {
                if (label is HUD_3D_Base { IsName: true } name)
                {
                    return name;
                }
            }
            return null;
        }
    }

    /// <summary>Creates a label, or updates the existing one of this type. Returns null if there is no such type, or if its pool's limit is reached.</summary>
    /// <param name="uiType">Whether the label is part of the interface (2D) or stands in the world (3D).</param>
    /// <param name="param">What some labels need in addition, such as their position; null for none.</param>
    public HUD_Base? CreateHUD(HUDType type, UnitData data, HUD_UIType uiType, object? param = null)
    {
        if (hudDic.TryGetValue(type, out var known))
        {
            known.Init(data, type, uiType, param);
            return known;
        }
        var label = WorldHUD_Creator.singleton.CreateHUD(this, data, type, uiType, param);
        if (label != null)
        {
            hudDic[type] = label;
            ShowOrHide(label);
        }
        return label;
    }

    public void DestroyHUD(HUDType type)
    {
        if (hudDic.Remove(type, out var label))
        {
            WorldHUD_Creator.singleton.DestroyHUD(label);
        }
    }

    public void DestroyAllHUD()
    {
        foreach (var label in hudDic.Values)
        {
            WorldHUD_Creator.singleton.DestroyHUD(label);
        }
        hudDic.Clear();
    }

    public HUD_Base? GetHUD(HUDType type) => hudDic.GetValueOrDefault(type);

    private void ShowOrHide(HUD_Base label)
    {
        if (label.hudType != HUDType.ChatBubble)
        {
            label.Show(_areLabelsShown);
        }
    }
}
