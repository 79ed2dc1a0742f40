using GuildMsg;

namespace Vantor.UI.Guild;

/// <summary>A row with an entry of the guild's log.</summary>
public sealed class GuildConfigPanel_LogItem : SkinPart
{
    /// <summary>Text ids by type of entry: the full text, and a short one for entries without values. 0 means no text.</summary>
    private static readonly Dictionary<EM_GuildLogType, (int Text, int Short)> _texts = new()
    {
        [EM_GuildLogType.E_JOIN] = (80132, 44),
        [EM_GuildLogType.E_RANK] = (80135, 80108),
        [EM_GuildLogType.E_EXIT] = (80133, 80013),
        [EM_GuildLogType.E_LEVEL_UP] = (80134, 80105),
        [EM_GuildLogType.E_BUILDING_LEVEL_UP] = (676513, 676513),
        [EM_GuildLogType.E_DEVELOPMENT] = (676514, 676514),
        [EM_GuildLogType.E_DIVINATION] = (80116, 0),
        [EM_GuildLogType.E_HUNT] = (94062, 0),
    };

    /// <summary>Number of values in the entry of a hunt: the guild's rank and its points.</summary>
    private const int _huntValueCount = 2;

    public void InitItem(GUILD_LOG_ITEM entry)
    {
        var age = Math.Max(1, SysMgr.Now - entry.LogTime);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(entry.Face);
        Controls.Get<Label>("Text_Name").Text = Label.Escape(entry.StrValue.FirstOrDefault() ?? "");
        Controls.Get<Label>("Text_Event").Text = Describe(entry);
        Controls.Get<Label>("Text_Time").Text = Text(SharedTexts.Ago, UITools.GetInstance().FormateTime2(age, isRetainTopTwo: true)); // such as "1d2h", or "5m10s" for less than an hour
    }

    private static string Describe(GUILD_LOG_ITEM entry)
    {
        var type = (EM_GuildLogType)entry.LogType;
        if (!_texts.TryGetValue(type, out var texts) || (type == EM_GuildLogType.E_HUNT && entry.IntValue.Count < _huntValueCount))
        {
            return "";
        }
        var id = entry.IntValue.Count > 0 ? texts.Text : texts.Short;
        string[] values = type == EM_GuildLogType.E_RANK && entry.IntValue.Count > 0
            ? [MemberItem.GetRankName(entry.IntValue[0])]
            : [.. entry.IntValue.Select(static value => value.ToString())];
        return id == 0 ? "" : Text(id, values);
    }
}
