using Vantor.Game.WorldMap;

namespace Vantor.UI.World;

/// <summary>A player's home on the mini-map.</summary>
public sealed class MiniMapNode_Player : SkinPart
{
    private string? _faceId;

    public ulong unitId { get; private set; }

    /// <summary>The player's own; the others belong to his team.</summary>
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

    /// <summary>The team may have another captain.</summary>
    public void Refresh() => Controls.Get("CaptainFlag").SetActive(TeamController.singleton.IsCaptain(unitId));

    public Vector2 Place => ((RectTransform)Transform).AnchoredPosition;

    public void SetUIPos(Vector2 place) => ((RectTransform)Transform).AnchoredPosition = place;

    /// <summary>May be told as often as one likes.</summary>
    public void SetIcon(string faceId)
    {
        if (faceId != _faceId)
        {
            _faceId = faceId;
            Controls.Get<Image>("Icon").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(faceId);
        }
    }

    /// <summary>The home is on its way.</summary>
    public void ShowPathDot(bool isOn) => Controls.Get("Dot").SetActive(isOn);
}
