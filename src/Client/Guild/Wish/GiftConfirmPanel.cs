using GuildWishMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Item;

namespace Vantor.UI.Guild.Wish;

/// <summary>The dialog that asks the player to confirm a gift.</summary>
public sealed class GiftConfirmPanel : UIBase_Input
{
    public event Action? ConfirmButtonClickEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GiftConfirmPanel_prefab;

    public override void OnCreate()
    {
        GuildWishSys.GetInstance().OneDayShow.SetUpToggle(Controls.Get<Toggle>("Toggle"));
        CloseWith("Button_Close");
        Controls.OnClick("Button_Confirm", () =>
        {
            ConfirmButtonClickEvent?.Invoke();
            Close();
        });
        Controls.Get("Button_Confirm").AddComponent<EnterKey>();
        this.Hear(SysMessageTypes.SMT_GuildWish_Notice_ListChange, CancelGift);
    }

    public void ShowPanel(WISH_SLOTS wish)
    {
        const int youGiveText = 684523; // "You give {0} of your {1}."
        var item = GuildWishSys.GetFragment(wish.FragmentType, wish.HeroId, wish.BuildingId);
        var held = ItemSys.GetInstance().GetItemCount(item);
        var given = Math.Min(held, WishGift.For(wish.NeedNums, wish.CompletedNums));
        Controls.Get("GO_Fragment").AddComponent<GoodsItem>().InitItem(index: 0, item, given);
        Controls.Get<Label>("Text_Count").Text = Text(youGiveText, given.ToString(), held.ToString());
    }

    private void CancelGift()
    {
        Toast(SharedTexts.WishHasChanged);
        Close();
    }
}
