namespace Vantor.SDK;

/// <summary>Whether the player has agreements to sign now.</summary>
public enum VantorAgreementSigningStatusValue
{
    Signed = 1,

    /// <summary>There are agreements to sign.</summary>
    ShouldRenew = 2,

    /// <summary>There is nothing to sign for now. The player has agreed less than a day ago, so the service isn't asked again yet.</summary>
    ShouldRenewButPostponed = 3,

    /// <summary>The publisher has set another way to ask for consent, so the service wasn't asked.</summary>
    NotNeedRequest = 4,

    /// <summary>Not used.</summary>
    HasDisagreed = 5,

    /// <summary>There is nothing to agree to.</summary>
    NoConfiguration = 6,
}
