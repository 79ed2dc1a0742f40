namespace Vantor.UI.World;

/// <summary>The icon of a lord's buff, with the number of times that the lord has it. A lord is a monster that many players attack together.</summary>
public sealed class BossBuffItem : Component
{
    /// <param name="onItemClick">Called with the buff's id when the player clicks the icon.</param>
    public void Init(int buffId, int count, Action<int> onItemClick)
    {
        GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetBuffIcon(buffId);
        Owner.GetComponentInChildren<Label>()!.Text = $"{count}";
        GetComponent<Button>()!.Clicked.Add(() => onItemClick(buffId));
    }
}
