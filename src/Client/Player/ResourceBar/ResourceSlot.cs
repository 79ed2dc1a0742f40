using Vantor.Sys.Guild;
using Vantor.Sys.Item;

namespace Vantor.UI.Main;

/// <summary>A slot of the resource bar: an icon and the amount of a resource or an item.</summary>
internal sealed class ResourceSlot
{
    private const float _friendshipIconScale = 0.85f;

    public ResourceSlot(SceneObject button, Transform icon, SceneObject count, Balance balance)
    {
        Button = button;
        Icon = icon;
        Count = count.GetOrAddComponent<ResourcesCtrl>();
        Count.SetIcon(icon);
        Resource = balance;
    }

    public SceneObject Button { get; }

    public Transform Icon { get; }

    public ResourcesCtrl Count { get; }

    /// <summary>The resource or kind of item that the slot shows, without the amount; <c>default</c> for none.</summary>
    public Balance Resource { get; private set; }

    public bool IsShown { get => Button.ActiveSelf; set => Button.SetActive(value); }

    /// <summary>Changes which resource or kind of item the slot shows.</summary>
    public void SetResource(Balance balance)
    {
        Resource = balance;
        var icons = UIResourcesMgr.GetInstance();
        Icon.GetComponent<Image>()!.Sprite = balance.ItemId > 0 ? icons.GetItemIconByItemId(balance.ItemId) : icons.GetResoucesIcon_Small(balance.Type);
        Icon.LocalScale = new Vector3(balance == Balance.FriendshipPoints ? _friendshipIconScale : 1);
    }

    /// <param name="animate">Whether the number counts up or down to the present amount.</param>
    public void ShowAmount(bool animate)
    {
        if (Resource.ItemId > 0)
        {
            Count.SetValue((uint)ItemSys.GetInstance().GetItemCount(Resource.ItemId), animate);
        }
        else if (Resource != Balance.GuildMoney)
        {
            Count.SetValue(PlayerSys.GetInstance().GetPlayerResource()[Resource.Type], animate);
        }
        else if (GuildSys.GetInstance().GuildData?.GuildMsgData is { } guild)
        {
            Count.SetValue((uint)guild.Money, animate);
        }
    }
}
