namespace Vantor.UI.World;

/// <summary>One of the dots on the mini-map that show the path of the player's island.</summary>
public sealed class MiniMapPathPoint : SkinPart
{
    public Vector3 worldPos { get; private set; }

    public void Init(Vector3 point, bool isEnd)
    {
        worldPos = point;
        Controls.Get("TargetPoint").SetActive(isEnd);
    }

    public void SetPos(Vector2 position) => ((RectTransform)Transform).AnchoredPosition = position;
}
