namespace Vantor.UI.Main;

/// <summary>A resource or an item in the resource bar, with its icon and amount.</summary>
internal sealed class ResourceSlot
{
    private const float _friendshipIconScale = 0.85f;

    public ResourceSlot(SceneObject button, Transform icon, SceneObject count)
    {
        Button = button;
        Icon = icon;
        Count = count.GetOrAddComponent<ResourcesCtrl>();
        Count.SetIcon(icon);
    }

    public SceneObject Button { get; }

    public Transform Icon { get; }

    public ResourcesCtrl Count { get; }

    public bool IsShown { get => Button.ActiveSelf; set => Button.SetActive(value); }

    public void Show(ResourceType type)
    {
        Show(UIResourcesMgr.GetInstance().GetResoucesIcon_Small(type));
        Icon.LocalScale = new Vector3(type == ResourceType.RT_FriendshipPoint ? _friendshipIconScale : 1);
    }

    public void Show(Sprite? icon)
    {
        IsShown = true;
        Icon.GetComponent<Image>()!.Sprite = icon;
    }
}
