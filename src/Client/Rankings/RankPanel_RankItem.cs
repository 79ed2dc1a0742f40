using RankMsg;
using Vantor.Tools;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Rank;

/// <summary>A player's place in a ranking, on the podium or in the list. A touch opens his card.</summary>
public sealed class RankPanel_RankItem : SkinPart
{
    /// <summary>The names of languages, by the numbers that players and guilds have for them.</summary>
    private static readonly Dictionary<int, int> _languages = new() { [2] = 339015, [3] = 339016, [5] = 92019 };

    private ulong uId;

    public void InitItem(RANK_ROLE_INFO role, bool showLanguage)
    {
        var texts = GameStringMgr.GetInstance();
        uId = role.UserId;
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(role.Face);
        Controls.Get<Label>("Text_Rank").Text = (role.Rank + 1).ToString();
        Controls.Get<Label>("Text_Name").Text = role.Name;
        Controls.Get<Label>("Text_Lv").Text = texts.GetLv() + role.Level;
        Controls.Get<Label>("Text_Combat").Text = UITools.GetInstance().ShowNumber((uint)Math.Min(role.FightingPower, uint.MaxValue));
        Controls.Get<Label>("Text_Lan").Text = showLanguage && _languages.TryGetValue(role.LanguageType, out var name) ? Text(name) : "";
        Controls.Get("Image_Up").SetActive(role.ChangedRank > 0);
        Controls.Get("Image_Down").SetActive(role.ChangedRank < 0);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(uId, ModuleType.Common));
}
