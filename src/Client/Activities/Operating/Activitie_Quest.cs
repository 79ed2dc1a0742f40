using GmInterface;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>Steps of the points that daily quests bring.</summary>
public sealed class Activitie_Quest : Activitie_Steps
{
    protected override string Banner => "Workday";

    protected override int Rules => 405319;

    protected override QUESTS_TYPE Kind => QUESTS_TYPE.QtDaily;

    protected override void Init()
    {
        base.Init();
        Controls.OnClick("Button_GO", () => Leave(FunctionOpenType.日常任务));
        HearWhileShown(SysMessageTypes.SMT_PlayerResourceUpdate, Show);
    }

    protected override uint ProgressOf(List<ACTIVITIES_QUESTS_SLOTS> steps) => PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_DailyRank];
}
