namespace Vantor.UI.Guild.Territory;

/// <summary>A layout of the territory in the list.</summary>
public sealed class GuildBuildEditPanel_EditItem : SkinPart
{
    private int _layout;

    /// <summary>The player wants to arrange this layout; it counts from 1.</summary>
    public event Action<int>? OnEditClickEvent;

    /// <summary>The guild shall use it.</summary>
    public event Action<int>? OnApplyClickEvent;

    public void InitItem(int layout, bool isUsed)
    {
        const int name = 90020;
        _layout = layout;
        Controls.Get<Label>("Text_LayoutName").Text = $"{Text(name)}{layout}";
        Controls.Get("Go_Used").SetActive(isUsed);
        Controls.Get("BtnApply").SetActive(!isUsed);
    }

    protected override void Created()
    {
        Controls.OnClick("BtnEdit", () => OnEditClickEvent?.Invoke(_layout));
        Controls.OnClick("BtnApply", () => OnApplyClickEvent?.Invoke(_layout));
    }
}
