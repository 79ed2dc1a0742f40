namespace Vantor.UI;

/// <content>The part for the elements of screens: their layouts, colours and clicks.</content>
public sealed partial class UITools
{
    /// <summary>Leaves the sides of very wide screens free. Only affects panels that would fill the whole screen.</summary>
    public void FixSafeArea(SceneObject obj)
    {
        var transform = (RectTransform)obj.Transform;
        if (transform.AnchorMin == Vector2.Zero && transform.AnchorMax == Vector2.One)
        {
            obj.GetOrAddComponent<SafeArea>();
        }
    }

    /// <summary>Updates the layout of an object after this frame's updates or, if the object is hidden, when it is shown.</summary>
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

    /// <summary>Updates the layout of an object at once, so that its size can be read.</summary>
    public void RefreshContentSizeFitter2(SceneObject obj) => Layout.Rebuild((RectTransform)obj.Transform);

    /// <summary>Returns the colour that a hexadecimal code such as "#32302a" stands for.</summary>
    public Color CreateColorByHex(string hex) => Color.Parse(hex);

    /// <summary>Calls the action at each pointer event of this kind on the object, such as <see cref="PointerEventKind.Down"/>.</summary>
    public void AddTriggersListener(SceneObject obj, PointerEventKind kind, Action action) =>
        obj.GetOrAddComponent<EventTrigger>().Add(kind, _ => action());
}
