using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Rank;

/// <summary>Base class of the rows in rankings. A click on a player's row opens the player card.</summary>
public abstract class RankRow : SkinPart
{
    private const int _maxShownRank = 1000;

    /// <summary>Shown instead of the missing name of a player, guild or language.</summary>
    internal const string Placeholder = "Null";

    /// <summary>Id of the player; 0 for none.</summary>
    private ulong uId;

    /// <summary>Returns a rank as text. Ranks beyond 1000 are shown as "1000+".</summary>
    /// <param name="rank">The rank, from 0.</param>
    protected static string FormatRank(int rank) => rank < _maxShownRank ? (rank + 1).ToString() : $"{_maxShownRank}+";

    protected static string FormatLevel(int level) => GameStringMgr.GetInstance().GetLv() + level;

    protected static string Shorten(ulong power) => UITools.GetInstance().ShowNumber((uint)Math.Min(power, uint.MaxValue));

    /// <summary>Returns the id of the hero that a player's portrait shows.</summary>
    protected static int GetPortraitHeroId(string face) => SchemeMgr.singleton.GetProfileInfoMgr().GetProfileIconId(face);

    /// <summary>Returns the name of a language, or a placeholder: rankings only name three languages.</summary>
    /// <param name="language">The language, as a value of <see cref="EM_LanguageType"/>.</param>
    private protected static string LanguageOf(int language)
    {
        const int englishText = 339015;
        const int simplifiedChineseText = 339016;
        const int traditionalChineseText = 92019;
        return (EM_LanguageType)language switch
        {
            EM_LanguageType.E_EN => Text(englishText),
            EM_LanguageType.E_ZHCN => Text(simplifiedChineseText),
            EM_LanguageType.E_TC => Text(traditionalChineseText),
            _ => Placeholder,
        };
    }

    /// <param name="language">The language, as a value of <see cref="EM_LanguageType"/>; null if the ranking doesn't show it.</param>
    /// <param name="change">How many ranks the player or guild has risen; negative if it has fallen.</param>
    protected void Show(ulong player, string rank, string name, int? language = null, int change = 0)
    {
        uId = player;
        Controls.Get("Image_Self").SetActive(player == PlayerSys.OwnId);
        Controls.Get<Label>("Text_Rank").Text = rank;
        Controls.Get<Label>("Text_Name").Text = Label.Escape(name);
        if (language is { } number)
        {
            Controls.Get<Label>("Text_Lan").Text = LanguageOf(number);
        }
        Controls.Get("Image_Up").SetActive(change > 0);
        Controls.Get("Image_Down").SetActive(change < 0);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(uId, ModuleType.Common));
}
