using Vantor.Game.WorldMap;

namespace Vantor.UI.World;

/// <summary>The flag of a player's island on the mini-map.</summary>
public sealed class MiniMapNode_Player : SkinPart
{
    /// <summary>Distance from the island to the middle of the portrait.</summary>
    private const float _portraitDistance = 40;

    /// <summary>Distance from the island to the middle of the pointer.</summary>
    private const float _pointerDistance = 12;

    private string? _faceId;

    /// <summary>Id of the player, which is also the unit id of the island.</summary>
    public ulong unitId { get; private set; }

    /// <summary>Whether this is the player's own island. The others belong to teammates.</summary>
    public bool isSelf { get; private set; }

    public void Init(ulong userId, bool isOwn)
    {
        unitId = userId;
        isSelf = isOwn;
        Controls.Get("Bg").SetActive(isOwn);
        Controls.Get("TeamMemberBg").SetActive(!isOwn);
        ShowPathDot(false);
        Refresh();
    }

    /// <summary>Shows or hides the mark of the team's captain.</summary>
    public void Refresh() => Controls.Get("CaptainFlag").SetActive(TeamController.singleton.IsCaptain(unitId));

    public void SetUIPos(Vector2 position) => ((RectTransform)Transform).AnchoredPosition = position;

    /// <summary>Turns the flag around its island to where it covers least of other flags. It stands upright if it covers none there.</summary>
    /// <param name="others">The areas of the other flags' icons and names.</param>
    public void Avoid(List<Rect> others)
    {
        const int directionCount = 16;
        const float portraitSize = 44;
        const float pointerSize = 18;
        var island = ((RectTransform)Transform).AnchoredPosition;
        var (bestAngle, leastCovered) = (0f, float.MaxValue);
        for (var i = 0; i < directionCount && leastCovered > 0; i++)
        {
            var angle = MathF.Tau / directionCount * (i % 2 == 0 ? -i / 2 : (i + 1) / 2); // from upright to both sides
            var covered = FindCovered(others, island + (DirectionOf(angle) * _portraitDistance), portraitSize) + FindCovered(others, island + (DirectionOf(angle) * _pointerDistance), pointerSize);
            if (covered < leastCovered)
            {
                (bestAngle, leastCovered) = (angle, covered);
            }
        }
        ((RectTransform)Controls.Get("Head").Transform).AnchoredPosition = DirectionOf(bestAngle) * _portraitDistance;
        var pointer = (RectTransform)Controls.Get("Pointer").Transform;
        pointer.AnchoredPosition = DirectionOf(bestAngle) * _pointerDistance;
        pointer.LocalEulerAngles = new Vector3(0, 0, -float.RadiansToDegrees(bestAngle));

        static Vector2 DirectionOf(float angle) => new(MathF.Sin(angle), MathF.Cos(angle)); // clockwise from the top
    }

    /// <summary>Returns how much of some areas a square covers, in square canvas units.</summary>
    private static float FindCovered(List<Rect> areas, Vector2 middle, float size)
    {
        var half = new Vector2(size / 2);
        var covered = 0f;
        foreach (var area in areas)
        {
            var overlap = Vector2.Max(Vector2.Min(area.Max, middle + half) - Vector2.Max(area.Min, middle - half), Vector2.Zero);
            covered += overlap.X * overlap.Y;
        }
        return covered;
    }

    /// <summary>Shows the player's portrait. Does nothing if it hasn't changed, so this can be called every frame.</summary>
    public void SetIcon(string faceId)
    {
        if (faceId != _faceId)
        {
            _faceId = faceId;
            Controls.Get<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(faceId);
        }
    }

    /// <summary>Shows or hides the dot that marks the island while it sails along a path.</summary>
    public void ShowPathDot(bool isOn) => Controls.Get("Dot").SetActive(isOn);
}
