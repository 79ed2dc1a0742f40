namespace Vantor.UI.World;

/// <summary>The icon of a lord's buff, with the number of times that the lord has it.</summary>
public sealed class BossBuffItem : Component
{
    public void Init(int buffId, int count, Action<int> onItemClick)
    {
        GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetBuffIcon(buffId);
        Owner.GetComponentInChildren<Label>()!.Text = $"{count}";
        GetComponent<Button>()!.Clicked.Add(() => onItemClick(buffId));
    }
}
