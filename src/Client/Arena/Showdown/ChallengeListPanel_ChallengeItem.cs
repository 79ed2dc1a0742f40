using ArenaMsg;
using Vantor.UI.Battle.BattleInlet;

namespace Vantor.UI.Arena.Showdown;

/// <summary>A row of the showdown's list: an opponent, and a button that shows the opponent's heroes.</summary>
public sealed class ChallengeListPanel_ChallengeItem : ChallengeItem
{
    private IEnumerable<int> heroIdArray = [];

    public void InitItem(int index, ARENA_MATCH_DATA opponent)
    {
        InitChallengeItem(index, opponent);
        var robot = RobotOf(opponent); // an opponent that the game provides; null for another player
        // The base class has written "Lv.12" and "123.4K". This list shows "12" and "123400".
        Controls.Get<Label>("Text_Lv").Text = $"{robot?.Lv ?? (int)opponent.Level}";
        Controls.Get<Label>("Text_Point").Text = $"{robot?.Grade ?? opponent.SeasonPoint}"; // a robot's Grade is a number of points
        heroIdArray = robot?.HeroList.Select(static hero => hero.HeroId) ?? opponent.ProxyDatas.Select(static hero => hero.HeroId);
    }

    protected override void Created()
    {
        base.Created();
        Controls.OnClick("Button_Show", OnButtonShowClick);
    }

    private void OnButtonShowClick() => UIMgr.instance.OpenPanel<ChallengeItem_HeroTip>().ShowHeroHeadIcon(index, heroIdArray);
}
