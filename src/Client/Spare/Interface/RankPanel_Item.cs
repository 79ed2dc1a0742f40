using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>A row of a ranking in which the player selects a guild or another player.</summary>
public sealed class RankPanel_Item : RankRow, ISelectableItem
{
    /// <summary>Text ids of the language names, by <see cref="EM_LanguageType"/>. For other languages, the row keeps the name that it showed before.</summary>
    private static readonly Dictionary<int, int> _languages = new() { [1] = 339017, [2] = 339015, [3] = 339016 };

    private int _index;

    /// <summary>Raised when the row is clicked; the argument is the row's index.</summary>
    public event Action<int>? SelfItemClickEvent;

    public int GetItemId() => _index;

    /// <summary>Does nothing: a selected row looks like all others.</summary>
    public void SetSelected(bool isSelected)
    {
    }

    public void InitGuildItem(RANK_GUILD_INFO guild, int index)
    {
        Init(index, guild.Rank, RankPanel_GuildItem.NameOf(guild), guild.Language, guild.ChangedRank, guild.Power);
        Controls.Get<Label>("Text_Count").Text = RankPanel_GuildItem.MembersOf(guild);
        ShowLabels(isGuild: true);
    }

    /// <param name="type">Number of the ranking. The rankings 0 and 1 show the player's level, the others don't.</param>
    public void InitRoleItem(RANK_ROLE_INFO role, int type, int index)
    {
        Init(index, role.Rank, role.Name, role.LanguageType, role.ChangedRank, role.FightingPower);
        Controls.Get<Label>("Text_Lv").Text = type is 0 or 1 ? FormatLevel(role.Level) : "";
        ShowLabels(isGuild: false);
    }

    protected override void Created()
    {
        GetComponent<Button>()!.Clicked.Add(() => SelfItemClickEvent?.Invoke(_index));
        Controls.GetObjectComponent<Button>("Button_Join").IfThere(static join => join.Owner.SetActive(false));
    }

    /// <summary>Shows the number of members for a guild, and the level for a player. A skin can have both labels.</summary>
    private void ShowLabels(bool isGuild)
    {
        Controls.GetObjectComponent<Label>("Text_Count").IfThere(count => count.Owner.SetActive(isGuild));
        Controls.GetObjectComponent<Label>("Text_Lv").IfThere(level => level.Owner.SetActive(!isGuild));
    }

    private void Init(int index, int rank, string name, int language, int change, ulong power)
    {
        _index = index;
        Show(player: 0, FormatRank(rank), name, change: change); // with 0, no row is marked as the player's own
        if (_languages.TryGetValue(language, out var text))
        {
            Controls.Get<Label>("Text_Lan").Text = Text(text);
        }
        Controls.Get<Label>("Text_Combat").Text = Shorten(power);
    }
}
