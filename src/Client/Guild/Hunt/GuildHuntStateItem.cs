using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>A row with a guild's rank and points in the running hunt.</summary>
public sealed class GuildHuntStateItem : Component
{
    public void Init(int index, ST_GUILD_HUNT_GUILD_INFO info)
    {
        var medal = HuntTexts.MedalSpriteOf(index, info);
        Find<Label>("Text_Name").Text = HuntTexts.NameOf(info);
        Find<Label>("Text_Score").Text = $"{info.Score}";
        Find<Label>("Rank/Text_Rank").Text = medal != null ? "" : HuntTexts.RankOf(index, info);
        Find<Image>("Rank/RankIcon").Owner.SetActive(medal != null);
        Find<Image>("Rank/RankIcon").Sprite = medal;
    }

    private T Find<T>(string name) where T : class => Transform.Find(name)!.GetComponent<T>()!;
}
