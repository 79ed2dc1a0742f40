namespace Vantor.UI.World;

/// <summary>A buff that a lord has, and how often.</summary>
public sealed class BossBuffItem : SkinPart
{
    public void Init(int buffId, int count, Action<int> onItemClick)
    {
        GetComponent<Image>()!.Sprite = UIResourcesMgr.GetInstance().GetBuffIcon(buffId);
        Controls.Get<Label>("Text_BuffNum").Text = $"{count}";
        GetComponent<Button>()!.Clicked.Add(() => onItemClick(buffId));
    }
}
