using ActivityMsg;

namespace Vantor.UI.Activity;

/// <summary>A card of the check-in for new players, with a day, its reward and the reward's name.</summary>
public sealed class Checkin7DaysItem : CheckinItem
{
    private bool _isLast;

    protected override ACTIVITY_TYPE Type => ACTIVITY_TYPE.AtCheckin7Days;

    /// <summary>Makes this the card of the last day, which shows its reward as a large picture.</summary>
    public void ShowAsLast()
    {
        const float pictureScale = 2.2f;
        _isLast = true;
        Controls.Get("GO_Last").SetActive(true);
        Item.SetScale2(pictureScale);
    }

    public override void Show(ACTIVITY_ELEM element)
    {
        base.Show(element);
        SchemeMgr.singleton.GetItemInfoMgr().GetItemDesc(Item.itemId, out var name, out _);
        Controls.Get<Label>("Text_Name").Text = name;
        if (_isLast)
        {
            Item.ShowPictureOnly();
        }
    }
}
