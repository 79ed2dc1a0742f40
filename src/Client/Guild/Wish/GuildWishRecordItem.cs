using GuildWishMsg;
using Vantor.Sys.Guild;

namespace Vantor.UI.Guild.Wish;

/// <summary>A row with a gift that the player has received or given.</summary>
public sealed class GuildWishRecordItem : SkinPart
{
    /// <summary>Picture for gifts from the guild itself.</summary>
    private const string _guildFace = "H99999s";

    /// <param name="curTabId">0 for gifts that the player has received, 1 for those that the player has given.</param>
    public void InitItem(int curTabId, GIFT_RECORDS gift)
    {
        const int receivedText = 86503;
        const int memberGaveText = 86504;
        const int playerGaveText = 86505;
        var isReceived = curTabId == 0;
        var isFromGuild = gift.ProvideFace == "";
        var item = GuildWishSys.GetFragment(gift.FragmentType, gift.HeroId, gift.BuildingId);
        // The item id of a building card is the id of the kind of building plus BuildingBaseId.
        var name = Text((gift.FragmentType == FRAGMENT_TYPE.FtHero
            ? SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(item)?.NameId
            : SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(item - GuildWishPublishPanel.BuildingBaseId)?.NameId) ?? 0);
        Controls.Get("GO_Player").SetActive(isReceived);
        Controls.Get("GO_GoodsItem").SetActive(!isReceived);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(isFromGuild ? _guildFace : gift.ProvideFace);
        Controls.Get("GO_GoodsItem").GetOrAddComponent<GoodsItem>().InitItem(index: 0, item, Num: 0); // 0 shows no number
        Controls.Get<Label>("Text_Content").Text = (isReceived, isFromGuild) switch
        {
            (false, _) => Text(playerGaveText, Label.Escape(gift.PublishName), name),
            (true, true) => Text(receivedText, name),
            _ => Text(memberGaveText, Label.Escape(gift.ProvideName), name),
        };
        Controls.Get<Label>("Text_Time").Text = UITools.GetInstance().FormatAge(SysMgr.Now - (long)gift.OperateTime);
    }
}
