namespace Vantor.UI.Battle;

/// <summary>The look of a hero's card for one status of the hero.</summary>
/// <param name="iconColor">The tint of the hero's picture.</param>
/// <param name="txtColor">The colour of the number that says how much energy the hero costs.</param>
/// <param name="mat">The material of the hero's picture; null for the default one.</param>
/// <param name="size">The size of the card; larger while the hero can be sent.</param>
public sealed record HeroCardStatus(Color iconColor, Color txtColor, Material? mat, bool interactable, Vector2 size)
{
    /// <summary>The status of one of the player's heroes in a battle.</summary>
    public enum E_Status
    {
        /// <summary>The hero can be sent.</summary>
        Active,

        /// <summary>The hero is selected. The next tap on the field sends the hero.</summary>
        Select,

        /// <summary>The hero is on the field.</summary>
        BattleIn,

        /// <summary>The hero has fallen, or left the field after a won round, and can't be sent for now.</summary>
        Die,

        /// <summary>There isn't enough energy for the hero, or the player has lost.</summary>
        Lack,
    }
}
