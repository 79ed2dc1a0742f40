using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Hero;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>A row with an opponent to choose: another player, or a robot, which the game provides.</summary>
public class ChallengeItem : SkinPart
{
    private const string _stronger = "#FF8A7A";
    private const string _weaker = "#B8F05A";

    /// <summary>The power of the opponent's team, as text.</summary>
    private string _powerText = "";

    /// <summary>Raised when the player chooses the opponent; the arguments are the index of the row and the power of the opponent's team.</summary>
    public event Action<int, string>? ChallengeItemClickEvent;

    protected int index { get; private set; }

    public void InitChallengeItem(int index, ARENA_MATCH_DATA opponent)
    {
        this.index = index;
        var power = HeroAttributeShow.GetPowerSum(opponent.ProxyDatas, opponent.HandhookLv);
        _powerText = UITools.GetInstance().ShowNumber((uint)power);
        var robot = RobotOf(opponent);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(robot?.Avatar.ToString() ?? opponent.FaceId);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{robot?.Lv ?? (int)opponent.Level}";
        Controls.Get<Label>("Text_Name").Text = robot == null ? Label.Escape(opponent.Name) : Text(robot.NameId);
        // Despite its name, a robot's Grade is a number of points.
        Controls.Get<Label>("Text_Point").Text = robot == null ? UITools.GetInstance().ShowNumber((ulong)opponent.SeasonPoint) : robot.Grade.ToString();
        var ownPower = HeroAttributeShow.GetPowerSum_Self(ArenaSys.GetInstance().GetShowdownHeroList() ?? []);
        var hasNoTeam = ownPower == 0; // before the first battle, the player has no team to compare with
        Controls.Get<Label>("Text_Combat").Text = Text(SharedTexts.Power) + (hasNoTeam ? _powerText : $"<color={(power > ownPower ? _stronger : _weaker)}>{_powerText}</color>");
        ButtonCanClick();
    }

    /// <summary>Greys out the button if the player has no challenges left. A click on it then shows the reason.</summary>
    public void ShowCanChallenge() => Controls.Get<Image>("Button_Challenge").SetGrey(ArenaSys.GetInstance().GetFightCount() < 1);

    /// <summary>Enables the button. It stays grey if the player has no challenges left.</summary>
    public void ButtonCanClick()
    {
        Controls.Get<Button>("Button_Challenge").Interactable = true;
        ShowCanChallenge();
    }

    /// <summary>Disables the button while another list is being loaded.</summary>
    public void ButtonUnClick()
    {
        Controls.Get<Button>("Button_Challenge").Interactable = false;
        Controls.Get<Image>("Button_Challenge").SetGrey(true);
    }

    /// <summary>Returns the table row of an opponent who is a robot; null for another player.</summary>
    protected static ArenaRobInfo? RobotOf(ARENA_MATCH_DATA opponent) =>
        opponent.IsRobot ? SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRobInfo((int)opponent.UserId) : null;

    protected override void Created() => Controls.OnClick("Button_Challenge", OnButtonChallengeClick);

    private void OnButtonChallengeClick()
    {
        if (ArenaSys.GetInstance().GetFightCount() < 1)
        {
            Toast(SharedTexts.NoAttemptsLeft);
            return;
        }
        if (!ArenaSys.GetInstance().IsClickMatch) // no opponent is chosen yet
        {
            ArenaSys.GetInstance().IsClickMatch = true;
            ChallengeItemClickEvent?.Invoke(index, _powerText);
        }
    }
}
