namespace Vantor.Game.WorldMap;

/// <content>The unit's labels, at most one of each kind.</content>
public abstract partial class UnitView
{
    private readonly Dictionary<HUDType, HUD_Base> hudDic = [];
    private bool _areNamesShown = true;

    /// <summary>Off while a menu says who it is.</summary>
    public bool AreNamesShown
    {
        set
        {
            _areNamesShown = value;
            foreach (var label in hudDic.Values)
            {
                ShowOrHide(label);
            }
        }
    }

    /// <summary>Null while it has none.</summary>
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

    /// <summary>A new one, or the one that is there with what is new; null when there is none of this kind.</summary>
    public HUD_Base? CreateHUD(HUDType kind, UnitData data, HUD_UIType uiType, object? param = null)
    {
        if (hudDic.TryGetValue(kind, out var known))
        {
            known.Init(data, kind, uiType, param);
            return known;
        }
        var made = WorldHUD_Creator.singleton.CreateHUD(this, data, kind, uiType, param);
        if (made != null)
        {
            hudDic[kind] = made;
            ShowOrHide(made);
        }
        return made;
    }

    public void DestroyHUD(HUDType kind)
    {
        if (hudDic.Remove(kind, out var label))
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

    public HUD_Base? GetHUD(HUDType kind) => hudDic.GetValueOrDefault(kind);

    private void ShowOrHide(HUD_Base label)
    {
        if (label.hudType != HUDType.ChatBubble)
        {
            label.Show(_areNamesShown);
        }
    }
}
