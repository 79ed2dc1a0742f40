namespace Vantor.UI.World;

/// <summary>A buff that a lord has, and how often.</summary>
public sealed class BossBuffItem : Component
{
    public void Init(int buffId, int count, Action<int> onItemClick)
    {
        GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetBuffIcon(buffId);
        Owner.GetComponentInChildren<Label>()!.Text = $"{count}";
        GetComponent<Button>()!.Clicked.Add(() => onItemClick(buffId));
    }
}
