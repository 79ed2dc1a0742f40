using Vantor.Sys.KingExpedition;
using Vantor.Sys.LayoutManager;

namespace Vantor.UI.LayoutManager;

/// <summary>A slot in the list of layouts. A locked slot only tells how to unlock it.</summary>
public sealed class LayoutItem : SkinPart
{
    /// <summary>Greatest length of a layout's name, in bytes. A Chinese character takes two.</summary>
    private const int _nameLimit = 8;
    private const int _namePromptText = 90010;
    private const int _emptyText = 90016;

    private SceneObject Image_Selected = null!;
    private SceneObject Image_Selected_Copy = null!;
    private SceneObject Image_Flag = null!;
    private SceneObject Image_Tip = null!;

    /// <summary>Says how to unlock the slot, or that it is empty.</summary>
    private Label Text_Tip2 = null!;
    private Image Image_Layout = null!;
    private Label Text_Name = null!;
    private Button Button_Edit = null!;

    /// <summary>The slot, counted from 0.</summary>
    public int LayoutId { get; private set; }

    /// <summary>Whether this layout is in use.</summary>
    public bool Used { get; private set; }

    /// <summary>Whether this layout is being copied.</summary>
    public bool Copy { get; set; }

    /// <summary>The expedition stage or the player level that unlocks the slot; 0 if it is unlocked.</summary>
    public int UnlockLevel { get; private set; }

    private bool IsLocked => UnlockLevel >= 1;

    /// <summary>Shows the name of the layout in this slot.</summary>
    public void ShowLayoutName(int slot)
    {
        LayoutId = slot;
        Text_Name.Text = LayoutManagerSys.GetInstance().GetLayoutName(slot);
    }

    /// <summary>Shows whether this layout is in use. Does nothing for a locked slot.</summary>
    public void SetUsed(bool isUsed)
    {
        if (!IsLocked)
        {
            Used = isUsed;
            Image_Flag.SetActive(isUsed);
        }
    }

    public void SetSelected(bool isSelected)
    {
        if (!IsLocked)
        {
            Image_Selected.SetActive(isSelected);
        }
    }

    /// <summary>Locks the slot and tells how to unlock it, or unlocks it if both arguments are 0.</summary>
    /// <param name="stage">The expedition stage that unlocks the slot; 0 or less if the player's level decides.</param>
    /// <param name="level">The player's level that unlocks the slot. Not used if there is a stage.</param>
    public void SetUnlockLevel(int stage, int level = 0)
    {
        UnlockLevel = stage >= 1 ? stage : level;
        Button_Edit.Interactable = !IsLocked;
        if (IsLocked)
        {
            Text_Tip2.Text = stage >= 1 ? Text(SharedTexts.AfterStage, KingExpeditionSys.StageName(stage)) : Text(SharedTexts.UnlocksAtLevel, level.ToString());
            Image_Tip.SetActive(true);
            Image_Layout.SetGrey(true);
        }
    }

    /// <summary>Shows whether a layout is saved in this slot. Does nothing for a locked slot.</summary>
    public void SetEmpty(bool isEmpty)
    {
        if (!IsLocked)
        {
            Text_Tip2.Text = isEmpty ? Text(_emptyText) : "";
        }
    }

    /// <summary>Marks this slot as a possible target while a layout is being copied.</summary>
    /// <param name="isCopying">Whether the player is choosing the slot to which a layout is copied.</param>
    public void SetOperationTipType(bool isCopying)
    {
        if (IsLocked)
        {
            return;
        }
        Image_Tip.SetActive(!isCopying && Text_Tip2.Text != "");
        Image_Selected_Copy.SetActive(isCopying && !Copy);
        Image_Layout.SetGrey(isCopying && Copy);
        if (isCopying && Copy)
        {
            Image_Selected.SetActive(false);
        }
    }

    /// <summary>Shows the saved picture of the layout.</summary>
    /// <param name="takesPictureIfMissing">Whether to take a picture of the island if there is none yet.</param>
    public void ShowLayoutShot(bool takesPictureIfMissing)
    {
        var layouts = LayoutManagerSys.GetInstance();
        var size = Image_Layout.Sprite == null ? default : Image_Layout.Sprite.Size;
        var shot = layouts.GetLayoutShot(LayoutId, (int)size.X, (int)size.Y);
        if (shot == null && takesPictureIfMissing)
        {
            layouts.SaveLayoutShot(SelfSceneController.GetInstance().GetLayoutShot(), LayoutId);
            shot = layouts.GetLayoutShot(LayoutId, (int)size.X, (int)size.Y);
        }
        if (shot != null)
        {
            Image_Layout.Sprite = shot;
        }
    }

    protected override void Created()
    {
        Image_Selected = Controls.Get("Image_Selected");
        Image_Selected_Copy = Controls.Get("Image_Selected_Copy");
        Image_Flag = Controls.Get("Image_Flag");
        Image_Tip = Controls.Get("Image_Tip");
        Text_Tip2 = Controls.Get<Label>("Text_Tip2");
        Image_Layout = Controls.Get<Image>("Image_Layout");
        Text_Name = Controls.Get<Label>("Text_Name");
        Button_Edit = Controls.Get<Button>("Button_Edit");
        Button_Edit.Clicked.Add(Rename);
        foreach (var mark in (ReadOnlySpan<SceneObject>)[Image_Selected, Image_Selected_Copy, Image_Flag, Image_Tip])
        {
            mark.SetActive(false);
        }
    }

    private void Rename() => MessagePanelMgr.GetInstance().ShowInputPanel(
        _namePromptText,
        (isOk, name) =>
        {
            if (isOk)
            {
                LayoutManagerSys.GetInstance().SetLayoutName(LayoutId, name);
                ShowLayoutName(LayoutId);
            }
        },
        _nameLimit);
}
