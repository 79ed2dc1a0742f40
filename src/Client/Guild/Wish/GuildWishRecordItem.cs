using GuildWishMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Wish;

/// <summary>A gift in the list.</summary>
internal static class GuildWishRecordItem
{
    /// <summary>Stands for the guild, which gives as well.</summary>
    private const string _guildFace = "H99999s";

    public static void Show(SceneObject row, GIFT_RECORDS gift, bool isReceived)
    {
        const int guildGave = 86503;
        const int memberGave = 86504;
        const int playerGave = 86505;
        var controls = row.Controls();
        var item = GuildWishSys.GetFragment(gift.FragmentType, gift.HeroId, gift.BuildingId);
        var name = Text((gift.FragmentType == FRAGMENT_TYPE.FtHero
            ? SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(item)?.NameId
            : SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(item - GuildWishPublishPanel.BuildingBaseId)?.NameId) ?? 0);
        controls.Get("GO_Player").SetActive(isReceived);
        controls.Get("GO_GoodsItem").SetActive(!isReceived);
        controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(gift.ProvideFace == "" ? _guildFace : gift.ProvideFace);
        controls.Get("GO_GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(0, item, 0);
        controls.Get<Label>("Text_Content").Text = !isReceived ? Text(playerGave, Label.Escape(gift.PublishName), name)
            : gift.ProvideFace == "" ? Text(guildGave, name)
            : Text(memberGave, Label.Escape(gift.ProvideName), name);
        controls.Get<Label>("Text_Time").Text = UITools.GetInstance().ShowAge(SysMgr.Now - (long)gift.OperateTime);
    }
}
