using GmInterface;
using Vantor.Sys.Activity.OperatingActivities;

namespace Vantor.UI.Activity.OperatingActivities;

/// <summary>
/// A tab of <see cref="Activitie_ConsumeCharge"/>: rewards for spending or for topping up gems, and a button that leads to the mall. Each step is a number
/// of gems with its reward.
/// </summary>
public sealed class Activitie_ConsumeCharge_Page : SkinPart
{
    private const int _toShopsText = 677160;

    /// <summary>Raised when the player clicks the button; the argument is the page of the mall to open.</summary>
    public event Action<FunctionOpenType>? LeaveEvent;

    public Activitie_ConsumeCharge_PageType PageType { get; set; }

    private bool IsCharge => PageType == Activitie_ConsumeCharge_PageType.Charge;

    public void Show(OPERATING_ACTIVITIES_ELEMS activity)
    {
        var steps = IsCharge ? OperatingActivitiesSys.GetChargeQuestList(activity) : OperatingActivitiesSys.GetConsumeQuestList(activity);
        Controls.Get("Button_GO").SetCaption(Text(IsCharge ? SharedTexts.TopUp : _toShopsText));
        Controls.Get("GO_Bar").SetActive(steps.Count > 0);
        if (steps.Count > 0)
        {
            var full = steps[^1].CompletionNum; // the last step needs the most gems
            var progress = steps.Max(step => OperatingActivitiesSys.GetInstance().GetQuestActivieRewardData(activity.Id, step.SlotId)?.CurNum ?? 0);
            Controls.Get<Label>("Text_Value").Text = $"{progress}/{full}";
            Controls.Get<Image>("Image_Pro").FillAmount = progress / (float)full;
        }
        var skin = ABResourcesFolder.GetInstance().UI.Activity.OperatingActivities.Type1.Prefab.Activitie_ConsumeCharge_Page_Item_prefab;
        CellRow.Show(Controls.Get("GO_List"), skin, steps, (Activitie_ConsumeCharge_Page_Item item, ACTIVITIES_QUESTS_SLOTS step) => item.Show(activity.Id, step), name: "Activitie_Consume_Item");
    }

    protected override void Created() => Controls.OnClick("Button_GO", () => LeaveEvent?.Invoke(IsCharge ? Feature.GemPacks : Feature.GemShop));
}
