namespace Vantor.UI.Build;

/// <summary>A row about a building or a technology, made from a line of text: "label:value:icon". The icon is -1 for none.</summary>
public sealed class BuildingInfoPanel_InfoText_Item : SkinPart
{
    /// <summary>Distance from the left edge of the row to the middle of the label, if there is an icon.</summary>
    private const float _labelBesideIcon = 280;

    /// <summary>Distance from the left edge of the row to the middle of the label, if there is no icon.</summary>
    private const float _labelAlone = 226;

    /// <summary>Shows the label, the value and the icon of a line.</summary>
    /// <param name="index">Not used.</param>
    /// <param name="isGuild">True for the style of guild screens: without an icon, and the label keeps its position.</param>
    public void ShowInfoTextItem(int index, string line, bool isGuild)
    {
        var (label, value, iconId) = AttributeLines.Split(line);
        var icon = int.Parse(iconId);
        var hasIcon = !isGuild && icon != -1;
        Controls.Get("Go_Bg").SetActive(hasIcon);
        Controls.Get("Img_Icon").SetActive(hasIcon);
        Controls.Get("Go_Line").SetActive(!hasIcon);
        if (hasIcon)
        {
            Controls.Get<Image>("Img_Icon").Sprite = UIResourcesMgr.GetInstance().GetBuildingAttributeIcon(icon);
        }
        if (!isGuild)
        {
            var labelTransform = Controls.Get("ItemName").Transform;
            var row = (RectTransform)Transform;
            labelTransform.LocalPosition = labelTransform.LocalPosition with { X = (hasIcon ? _labelBesideIcon : _labelAlone) - (row.Pivot.X * row.Size.X) };
        }
        var color = hasIcon ? "#ffffff" : "#D3DAE6";
        Controls.Get<Label>("ItemName").Text = $"<size=22><color={color}>{label}</color></size>";
        Controls.Get<Label>("ItemValue").Text = $"<size=22><color={color}>{value}</color></size>";
    }

    /// <summary>Shows a line in a cell of a list.</summary>
    internal static void Show(SceneObject cell, string line) => cell.GetOrAddComponent<BuildingInfoPanel_InfoText_Item>().ShowInfoTextItem(index: 0, line, isGuild: false);

    internal static SceneObject Template => ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingInfoPanel_InfoText_Item_prefab.LoadTemplate();
}
