namespace Vantor.UI;

/// <summary>Layouts, colours and touches.</summary>
public sealed partial class UITools
{
    /// <summary>Keeps a full-screen panel off the sides of very wide screens.</summary>
    public void FixSafeArea(SceneObject obj)
    {
        var place = (RectTransform)obj.Transform;
        if (place.AnchorMin == Vector2.Zero && place.AnchorMax == Vector2.One)
        {
            obj.GetOrAddComponent<SafeArea>();
        }
    }

    /// <summary>Arranges the object after this frame's updates, a hidden one when it appears.</summary>
    public void RefreshContentSizeFitter(SceneObject? obj)
    {
        if (obj == null)
        {
            return;
        }
        if (!obj.ActiveInHierarchy)
        {
            obj.GetOrAddComponent<AutoSizeFitter>();
            return;
        }
        SysTimer.GetInstance().DelayExcute(RefreshContentSizeFitter2, obj);
    }

    /// <summary>Arranges the object at once, for code that goes on to read its size.</summary>
    public void RefreshContentSizeFitter2(SceneObject obj) => Layout.Rebuild((RectTransform)obj.Transform);

    /// <summary>"#32302a"</summary>
    public Color CreateColorByHex(string hex) => Color.Parse(hex);

    public void AddTriggersListener(SceneObject obj, PointerRole role, Action action) =>
        obj.GetOrAddComponent<EventTrigger>().Add(role, _ => action());
}
