namespace Vantor.Render;

/// <summary>Clouds that close while the game searches for an opponent, and open afterwards.</summary>
[ForContent]
public sealed class searchCloud : Component
{
    /// <summary>Seconds in which the clouds close or open. Leave it at 1: their animation doesn't adapt to other values.</summary>
    public float totalTime = 1;

    private Animator? myAni;

    /// <summary>Seconds until the clouds are closed or open.</summary>
    private float aniTime;

    /// <summary>Whether the clouds are closing.</summary>
    public bool IsSearch { get; private set; }

    /// <summary>Whether the clouds are closed. Stays true while they open.</summary>
    public bool IsSearching { get; private set; }

    /// <summary>Whether the clouds are opening.</summary>
    public bool IsSearchOver { get; private set; }

    /// <summary>Closes the clouds.</summary>
    public void SearchCloudIn()
    {
        IsSearch = true;
        aniTime = totalTime;
    }

    /// <summary>Opens the clouds. Does nothing until they have closed.</summary>
    public void SearchCloudOut()
    {
        if (IsSearching)
        {
            IsSearchOver = true;
            aniTime = totalTime;
        }
    }

    protected override void Created() => myAni = GetComponent<Animator>();

    protected override void Frame()
    {
        if (IsSearch && !Play(1 - aniTime))
        {
            IsSearch = false;
            IsSearching = true;
        }
        if (IsSearchOver && !Play(aniTime))
        {
            IsSearchOver = false;
            IsSearching = false;
        }
    }

    /// <summary>Sets the animation to a position and counts down the time. Returns false when the time is up.</summary>
    private bool Play(float position)
    {
        if (aniTime < 0)
        {
            return false;
        }
        if (myAni != null)
        {
            myAni.SetFloat("_play", position);
        }
        aniTime -= Time.Delta;
        return true;
    }
}
