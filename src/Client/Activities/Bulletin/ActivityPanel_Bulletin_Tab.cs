using GmInterface;
using Vantor.Sys.Activity;

namespace Vantor.UI.Activity;

/// <summary>A row in the list of notices, with the notice's kind and title.</summary>
public sealed class ActivityPanel_Bulletin_Tab : SkinPart, ISelectableItem
{
    /// <summary>Text id for the name of kind 0. The names of the other kinds follow in order.</summary>
    private const int _firstKindText = 73;

    /// <summary>The kind that is called "Notice". The names of all other kinds are highlighted.</summary>
    private const uint _plainNotice = 1;

    /// <summary>Index of the notice in the list.</summary>
    private int _ItemId;

    /// <summary>Raised when the player clicks the row; the argument is the notice's index.</summary>
    public event Action<int>? OnTabClick;

    public void Show(int index, NOTICE_CONTENT notice)
    {
        _ItemId = index;
        var kind = Controls.Get<Label>("Text_Type");
        kind.Text = Text(_firstKindText + (int)notice.TypeId);
        kind.Color = Color.Parse(notice.TypeId == _plainNotice ? "#b5cbef" : "#fff692");
        Controls.Get<Label>("Text_Title").Text = notice.Title;
        var hasReward = notice.Item.Count + notice.Res.Count > 0;
        var isClaimed = ActivityBulletinSys.GetInstance().CheckReward(notice.Id);
        Controls.Get("Image_Gift").SetActive(hasReward && !isClaimed);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Selected").SetActive(selected);

    public int GetItemId() => _ItemId;

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => OnTabClick?.Invoke(_ItemId));
}
