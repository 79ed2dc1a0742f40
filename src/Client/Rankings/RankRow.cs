using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Rank;

/// <summary>What all rows of rankings have in common. A touch on a player's opens his card.</summary>
public abstract class RankRow : SkinPart
{
    private const int _lastPlace = 1000;

    /// <summary>What stands for a name that isn't there.</summary>
    internal const string NoName = "Null";

    /// <summary>The names of languages, by the numbers that players and guilds have for them.</summary>
    private static readonly Dictionary<int, int> _languages = new() { [2] = 339015, [3] = 339016, [5] = 92019 };

    /// <summary>0 for a guild.</summary>
    private ulong uId;

    /// <summary>Further back, places aren't told apart.</summary>
    /// <param name="rank">From 0.</param>
    protected static string PlaceOf(int rank) => rank < _lastPlace ? (rank + 1).ToString() : $"{_lastPlace}+";

    protected static string LevelOf(int level) => GameStringMgr.GetInstance().GetLv() + level;

    protected static string Shorten(ulong power) => UITools.GetInstance().ShowNumber((uint)Math.Min(power, uint.MaxValue));

    /// <summary>The figure for which a player's portrait stands.</summary>
    protected static int FigureOf(string face) => SchemeMgr.singleton.GetProfileInfoMgr().GetProfileIconId(face);

    /// <param name="language">Null where it isn't told.</param>
    protected void Show(ulong player, string place, string name, int? language = null, int change = 0)
    {
        uId = player;
        Controls.Get("Image_Self").SetActive(player == PlayerSys.OwnId);
        Controls.Get<Label>("Text_Rank").Text = place;
        Controls.Get<Label>("Text_Name").Text = Label.Escape(name);
        if (language is { } known)
        {
            Controls.Get<Label>("Text_Lan").Text = _languages.TryGetValue(known, out var text) ? Text(text) : NoName;
        }
        Controls.Get("Image_Up").SetActive(change > 0);
        Controls.Get("Image_Down").SetActive(change < 0);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(uId, ModuleType.Common));
}
