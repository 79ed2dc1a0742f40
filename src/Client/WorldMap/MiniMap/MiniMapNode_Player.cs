using Vantor.Game.WorldMap;

namespace Vantor.UI.World;

/// <summary>The flag of a player's island on the mini-map.</summary>
public sealed class MiniMapNode_Player : SkinPart
{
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
