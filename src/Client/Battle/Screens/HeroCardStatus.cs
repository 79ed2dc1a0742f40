namespace Vantor.UI.Battle;

/// <summary>How a hero's card looks, by how it stands with him.</summary>
/// <param name="mat">Null for the usual one.</param>
/// <param name="size">A card that can be played is larger.</param>
public sealed record HeroCardStatus(Color iconColor, Color txtColor, Material? mat, bool interactable, Vector2 size)
{
    /// <summary>How it stands with a hero whom the player can send into a battle.</summary>
    public enum E_Status
    {
        /// <summary>He can be sent.</summary>
        Active,

        /// <summary>The next touch of the field sends him.</summary>
        Select,
        BattleIn,

        /// <summary>He has fallen and will be back.</summary>
        Die,

        /// <summary>The energy isn't enough, or the player has lost.</summary>
        Lack,
    }
}
