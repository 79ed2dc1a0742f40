namespace Vantor.SDK;

/// <summary>Whether the player has agreements to sign now.</summary>
public enum VantorAgreementSigningStatusValue
{
    Signed = 1,

    /// <summary>There are agreements to sign.</summary>
    ShouldRenew = 2,

    /// <summary>
    /// There is nothing to sign for now. The service wasn't asked again, because it has confirmed the player's consent less than a day ago.
    /// </summary>
    ShouldRenewButPostponed = 3,

    /// <summary>Nothing was checked, because <see cref="VantorAgreementSigning.InformType"/> doesn't allow the called method.</summary>
    NotNeedRequest = 4,

    /// <summary>Not used.</summary>
    HasDisagreed = 5,

    /// <summary>The game has no agreements.</summary>
    NoConfiguration = 6,
}
