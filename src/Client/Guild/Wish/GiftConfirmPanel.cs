using GuildWishMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Wish;

/// <summary>Asks before the player gives something away; if he likes, once a day.</summary>
public sealed class GiftConfirmPanel : UIBase_Input
{
    public event Action? ConfirmButtonClickEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildWish.Prefab.GiftConfirmPanel_prefab;

    public override void OnCreate()
    {
        GuildWishSys.GetInstance().OneDayShow.ShowOn(Controls.Get<Toggle>("Toggle"));
        CloseWith("Button_Close");
        Controls.OnClick("Button_Confirm", () =>
        {
            ConfirmButtonClickEvent?.Invoke();
            Close();
        });
        this.Hear(SysMessageTypes.SMT_GuildWish_Notice_ListChange, On_SMT_GuildWish_Notice_ListChange);
    }

    public void ShowPanel(WISH_SLOTS wish)
    {
        var fragment = Controls.Get("GO_Fragment").AddComponent<GoodsItem>();
        fragment.InitItem(0, GuildWishSys.GetFragment(wish.FragmentType, wish.HeroId, wish.BuildingId), 0);
    }

    private void On_SMT_GuildWish_Notice_ListChange()
    {
        const int hasChanged = 86527;
        Toast(hasChanged);
        Close();
    }
}
