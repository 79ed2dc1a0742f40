using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>One of the first seven days, with the name of what it brings.</summary>
public sealed class Checkin7DaysItem : CheckinItem
{
    private bool _isLast;

    protected override ACTIVITY_TYPE Type => ACTIVITY_TYPE.AtCheckin7Days;

    /// <summary>The reward that a check-in leads to stands on a stage, as large as there is room.</summary>
    public void ShowAsLast()
    {
        const float growth = 2.2f;
        _isLast = true;
        Controls.Get("GO_Last").SetActive(true);
        Item.SetScale2(growth);
    }

    public override void Show(ACTIVITY_ELEM element)
    {
        base.Show(element);
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(Item.itemId, out var name, out _);
        Controls.Get<Label>("Text_Name").Text = name;
        if (_isLast)
        {
            Item.StandOnStage();
        }
    }
}
