using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>The page of an event with rewards for the points that daily quests bring.</summary>
public sealed class Activitie_Quest : ActivitieContent_Base
{
    private const int _openFromToText = 405288; // "Event time: {0}", with the first and last day

    protected override string Banner => "Workday"; // name of the picture at the top

    protected override int Rules => 405319; // text id

    protected override string Dates => Text(_openFromToText, FormatDays("yyyy.MM.dd"));

    protected override void Init()
    {
        base.Init();
        Controls.OnClick("Button_GO", () => GoToFeature(Feature.DailyQuests));
        HearWhileShown(SysMessageTypes.SMT_PlayerResourceUpdate, Show);
    }

    protected override void Show()
    {
        base.Show();
        var steps = OperatingActivitiesSys.GetDailyQuestList(ActivitieData);
        if (steps.Count > 0)
        {
            // Daily quests bring points of the type RT_DailyRank. The last step needs the most points.
            var full = steps[^1].CompletionNum;
            var points = Math.Min(PlayerSys.GetInstance().GetPlayerResource()[ResourceType.RT_DailyRank], full);
            Controls.Get<Label>("Text_Value").Text = $"{points}/{full}";
            Controls.Get<Image>("Image_Pro").FillAmount = points / (float)full;
        }
        var skin = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.Activitie_Quest_Item_prefab;
        CellRow.Show(Controls.Get("GO_List"), skin, steps, (Activitie_Quest_Item item, ACTIVITIES_QUESTS_SLOTS step) => item.Show(ActivitieData.Id, step), name: "Activitie_Quest_Item");
    }
}
