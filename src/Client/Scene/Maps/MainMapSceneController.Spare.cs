namespace Vantor.Controller.Scene;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MainMapSceneController
{
    /// <summary>Stores from which sides a monster can be attacked. Only the last monster is remembered.</summary>
    /// <param name="info">For each side, whether the monster can be attacked from there. The caller chooses the order of the sides.</param>
    public void AddAttackDirectionInfo(long monsterId, bool[] info)
    {
        _cacheMonsterId = monsterId;
        _cacheAttackDirInfo = info;
    }

    /// <summary>Returns what <see cref="AddAttackDirectionInfo"/> has last stored, if that is for this monster; otherwise null.</summary>
    public bool[]? GetAttackDirectionInfo(long monsterId)
    {
        if (monsterId == _cacheMonsterId)
        {
            return _cacheAttackDirInfo;
        }
        Log.Warning($"There are no attack directions for monster {monsterId}");
        return null;
    }
}
