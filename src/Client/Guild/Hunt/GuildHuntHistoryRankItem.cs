using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>A row with a guild in the results of a hunt.</summary>
public sealed class GuildHuntHistoryRankItem : Component
{
    public void Init(int index, ST_GUILD_HUNT_GUILD_INFO info)
    {
        var medal = HuntTexts.MedalSpriteOf(index, info);
        Find("Text_Name").Text = HuntTexts.NameOf(info);
        Find("Text_Score").Text = HuntTexts.PointsOf(info);
        Find("Rank/Text_Rank").Text = medal != null ? "" : HuntTexts.RankOf(index, info);
        var icon = Transform.Find("Rank/Icon")!.GetComponent<Image>()!;
        icon.Owner.SetActive(medal != null);
        icon.Sprite = medal;
    }

    private Label Find(string name) => Transform.Find(name)!.GetComponent<Label>()!;
}
