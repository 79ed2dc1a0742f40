namespace Vantor.SDK;

/// <summary>
/// Signing in with something else than now, in two steps, so that the player can be asked in between: first which account it leads to,
/// then in.
/// </summary>
public abstract class VantorLoginSceneBase
{
    /// <summary>What comes with an error says nothing.</summary>
    public abstract Task<(VantorError Error, VantorCheckCandidateResult Result)> CheckCandidate();

    public abstract Task<(VantorError Error, VantorSession? Session)> Login();

    /// <summary>Makes an account for what has none.</summary>
    public abstract Task<(VantorError Error, VantorSession? Session)> CreateAndLogin();

    private protected static async Task<(VantorError Error, VantorCheckCandidateResult Result)> Check(Task<(VantorError, bool, string)> answer)
    {
        var (error, hasBound, account) = await VantorCommonLoadingDialog.While(answer);
        return (error, new(hasBound, account));
    }
}
