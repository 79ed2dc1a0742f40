namespace Vantor.UI.Battle;

/// <summary>How it stands with a hero whom the player can send into a battle.</summary>
public enum HeroCardStatus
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
