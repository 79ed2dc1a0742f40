using GuildMsg;
using Vantor.Sys.Guild;
using Vantor.UI.Quest;

namespace Vantor.UI.Guild;

/// <summary>A row of the hunt's ranking: a guild, its points, and the rewards for its rank.</summary>
public sealed class GuildHuntRankItem : SkinPart
{
    /// <summary>The rewards for the guild's rank; null if there are none.</summary>
    private GuildHuntRankInfo? _rankInfo;

    /// <param name="info">Null for a row without a guild.</param>
    public void Init(int index, ST_GUILD_HUNT_GUILD_INFO? info)
    {
        const int waitingText = 85548;
        var medal = info == null ? null : HuntTexts.MedalSpriteOf(index, info);
        Controls.Get("Image_Own").SetActive(info != null && HuntTexts.IsOwn(info));
        Controls.Get("RankIcon").SetActive(medal != null);
        Controls.Get<Image>("RankIcon").Sprite = medal;
        var rank = info == null ? "--" : HuntTexts.RankOf(index, info);
        Controls.Get<Label>("Text_Rank").Text = medal != null ? "" : rank;
        Controls.Get("GuildIcon").Transform.Parent!.Owner.SetActive(info != null);
        Controls.Get<Label>("Text_Name").Text = info == null ? Text(waitingText) : HuntTexts.NameOf(info);
        Controls.Get<Label>("Text_Lv").Text = info == null ? "" : Text(SharedTexts.ShortLevel, $"{info.Level}");
        Controls.Get<Label>("Text_Score").Text = info == null ? "" : HuntTexts.PointsOf(info);
        // Every row shows the rewards of the player's own hunting ground. The table calls a hunting ground a scene.
        var scene = SchemeMgr.singleton.GetGuildHuntInfoMgr().GetGuildHuntSceneInfo(GuildSys.GetInstance().GuildData?.GuildMsgData?.HuntScenesLv ?? 0);
        _rankInfo = scene?.RankDic.GetValueOrDefault(index + 1);
        Controls.Get("Btn_Reward").SetActive(info is { Score: not 0 } && _rankInfo != null);
        if (info != null)
        {
            Controls.Get<Image>("GuildIcon").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(info.WarFlagIndex);
        }
    }

    protected override void Created() => Controls.OnClick("Btn_Reward", () =>
    {
        const int notReceived = 0;
        UIMgr.instance.OpenPanel<QuestRewardTip>().ShowItemList(
            [.. _rankInfo!.RewardList.Select(static reward => new QuestReward { ItemId = reward.id, Num = reward.num })],
            Text(SharedTexts.RewardPreview), "", notReceived);
    });
}
