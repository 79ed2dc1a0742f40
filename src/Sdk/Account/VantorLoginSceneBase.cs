namespace Vantor.SDK;

/// <summary>
/// Base class of the ways to sign in. The first step finds the account, and the second signs in to it. Between the steps, the player can confirm the account.
/// </summary>
public abstract class VantorLoginSceneBase
{
    /// <summary>Finds the account to which the sign-in leads. The result is only valid without an error.</summary>
    public abstract Task<(VantorError Error, VantorCheckCandidateResult Result)> CheckCandidate();

    /// <summary>Signs in to the account that <see cref="CheckCandidate"/> has found.</summary>
    public abstract Task<(VantorError Error, VantorSession? Session)> Login();

    /// <summary>Creates an account and signs in to it. For players without an account.</summary>
    public abstract Task<(VantorError Error, VantorSession? Session)> CreateAndLogin();

    /// <param name="answer">HasBound says whether the account exists.</param>
    private protected static async Task<(VantorError Error, VantorCheckCandidateResult Result)> Check(Task<(VantorError Error, bool HasBound, string VantorID)> answer)
    {
        var (error, hasBound, account) = await VantorCommonLoadingDialog.While(answer);
        return (error, new(hasBound, account));
    }
}
