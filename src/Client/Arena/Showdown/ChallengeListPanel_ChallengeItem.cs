using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Hero;

namespace Vantor.UI.Arena.Showdown;

/// <summary>An opponent to choose: another player, or one whom the game provides.</summary>
public sealed class ChallengeListPanel_ChallengeItem : SkinPart
{
    private const string _stronger = "#FF8A7A";
    private const string _weaker = "#B8F05A";

    private int index;
    private string _combat = "";
    private IEnumerable<int> heroIdArray = [];

    /// <summary>Told the row, from 0, and what the opponent's heroes count together.</summary>
    public event Action<int, string>? ChallengeButtonClickEvent;

    public void InitItem(int index, ARENA_MATCH_DATA opponent)
    {
        this.index = index;
        var power = HeroAttributeShow.GetPowerSum(opponent.ProxyDatas);
        _combat = UITools.GetInstance().ShowNumber((uint)power);
        var robot = opponent.IsRobot ? SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRobInfo((int)opponent.UserId) : null;
        heroIdArray = robot == null ? opponent.ProxyDatas.Select(static hero => hero.HeroId) : robot.HeroList.Select(static hero => hero.HeroId);
        Controls.Get<Image>("Image_Head").Sprite = robot == null ? UIResourcesMgr.GetInstance().GetPlayerHeadIcon(opponent.FaceId) : UIResourcesMgr.GetInstance().GetHeroIcon_Small(robot.Avatar);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{robot?.Lv ?? (int)opponent.Level}";
        Controls.Get<Label>("Text_Name").Text = robot == null ? Label.Escape(opponent.Name) : Text(robot.NameId);
        Controls.Get<Label>("Text_Point").Text = robot == null ? UITools.GetInstance().ShowNumber((ulong)opponent.SeasonPoint) : robot.Grade.ToString();
        var own = HeroAttributeShow.GetPowerSum_Self(ArenaSys.GetInstance().GetShowdownHeroList() ?? []);
        var hasNoTeam = own == 0; // before the first fight: nothing to compare with
        Controls.Get<Label>("Text_Combat").Text = Text(SharedTexts.Power) + (hasNoTeam ? _combat : $"<color={(power > own ? _stronger : _weaker)}>{_combat}</color>");
    }

    public void ShowCanChallenge(bool isPossible) => Controls.Get<Image>("Button_Challenge").SetGrey(!isPossible);

    /// <summary>Another list is on its way.</summary>
    public void ButtonUnClick()
    {
        ShowCanChallenge(false);
        Controls.Get<Button>("Button_Challenge").Interactable = false;
    }

    /// <summary>None will come: this one still holds.</summary>
    public void Unlock() => Controls.Get<Button>("Button_Challenge").Interactable = true;

    protected override void Created()
    {
        Controls.OnClick("Button_Challenge", OnButtonChallengeClick);
        Controls.OnClick("Button_Show", () => UIMgr.instance.OpenPanel<ChallengeItem_HeroTip>().ShowHeroHeadIcon(index, heroIdArray));
    }

    private void OnButtonChallengeClick()
    {
        const int noneLeft = 85011;
        if (ArenaSys.GetInstance().GetFightCount() < 1)
        {
            Toast(noneLeft);
            return;
        }
        if (!ArenaSys.GetInstance().IsClickMatch)
        {
            ArenaSys.GetInstance().IsClickMatch = true;
            ChallengeButtonClickEvent?.Invoke(index, _combat);
        }
    }
}
