/*
 * Brings the sample island to life with a touring camera, a hand with sparks and a label, a
 * walking knight, waving flags and music. The island is created by the field initializer, so its
 * camera and models exist before the constructor runs. The constructor then adds each part through
 * a method of its own, and most of what follows runs by itself through components and endless
 * tweens.
 */
using SkiaSharp;
using Vantor.Engine;
using Vantor.Render;

namespace Vantor.Samples;

/// <summary>The developer scene: the island with its interface, and everything on it that moves.</summary>
internal sealed class IslandTour
{
    /// <summary>
    /// Hides the engine's Scene class inside this class, which is why WaveFlags writes
    /// Engine.Scene.
    /// </summary>
    public const string Scene = "island";

    /// <summary>
    /// The first and last points are the same, so the endless walk starts its next round without a
    /// jump.
    /// </summary>
    private static readonly Vector3[] _round =
    [
        new(0, 0, -14), new(0, 0, -5.2f), new(-4.6f, 0, -4.6f), new(-5.2f, 0, 0), new(-14, 0, 0), new(-5.2f, 0, 0), new(-4.6f, 0, 4.6f), new(0, 0, 5.2f),
        new(0, 0, 14), new(0, 0, 5.2f), new(4.6f, 0, 4.6f), new(5.2f, 0, 0), new(14, 0, 0), new(5.2f, 0, 0), new(4.6f, 0, -4.6f), new(0, 0, -5.2f), new(0, 0, -14),
    ];

    private readonly Island _island = new();

    public IslandTour()
    {
        _island.Camera.AddComponent<TourCamera>();
        AddHand();
        AddWalker();
        WaveFlags();
        var hero = new IslandInterface(_island.Models);
        hero.Cheer.Clicked.Add(() => hero.Hero.GetComponent<Animator>()!.SetTrigger("cheer"));
        PlayMusic();
    }

    private void AddHand()
    {
        var hand = new SceneObject("Hand").AddComponent<TourHand>();
        hand.Sparks = _island.Models.Find("sparks")!.Create().GetComponent<ParticleSystem>()!;
        hand.Label = new SceneObject("Label").AddComponent<WorldText>();
        (hand.Label.FontSize, hand.Label.Look) = (110, new TextLook { Outline = new SKColor(0x1B, 0x23, 0x3D) });
        hand.Label.SortingOrder = 1;
        hand.Label.Owner.SetActive(false);
        hand.Outline = AddOutline();
    }

    /// <summary>
    /// Creates a second camera as a child of the main one, so that it follows every move. It is
    /// disabled and sees only the outline layer; the effect receives it as its additional camera.
    /// The effect starts disabled too.
    /// </summary>
    private DrawOutlinePostEffect AddOutline()
    {
        var marked = new SceneObject("Outline", new Transform(), _island.Camera.Transform).AddComponent<Camera>();
        // Must come before the mask is set, or the copied settings would replace it.
        marked.CopyFrom(_island.Camera);
        (marked.Enabled, marked.CullingMask) = (false, 1 << TourHand.OutlineLayer);
        var outline = _island.Camera.AddComponent<DrawOutlinePostEffect>();
        (outline.targetShader, outline.drawOccupied, outline.additionalCamera) = (Shader.Find("Outline"), Shader.Find("Mask"), marked);
        (outline.outlineColor, outline.outlineWidth, outline.Enabled) = (Color.Parse("#FFC93C"), 3, false);
        return outline;
    }

    private void AddWalker()
    {
        var knight = _island.Add("knight", _round[0].X, _round[0].Z, 0, "#F04F43", 0.62f);
        knight.Name = "Roland";
        var box = knight.AddComponent<CapsuleCollider>();
        (box.Center, box.Height, box.Radius) = (new Vector3(0, 1.3f, 0), 2.6f, 0.8f);
        knight.GetComponent<Animator>()!.SetBool("walking", true);
        // Linear easing keeps the pace even, also where one round passes into the next.
        knight.Transform.TweenPath(_round, 62).FaceAhead().SetEase(Ease.Linear).SetLoops(-1);
    }

    private static void WaveFlags()
    {
        foreach (var cloth in Engine.Scene.FindAll<Transform>().Where(static place => place.Owner.Name == "Cloth"))
        {
            // Starts at one end of the swing, and the tween goes to the other end and back. The
            // random part gives each flag a duration from 0.8 to just under 1.1, so that they
            // don't wave in step.
            cloth.LocalEulerAngles = new Vector3(0, -16, 0);
            cloth.TweenLocalRotation(new Vector3(0, 16, 0), 0.8f + (Random.Shared.NextSingle() * 0.3f)).SetEase(Ease.InOutSine).SetLoops(-1, LoopKind.BackAndForth);
        }
    }

    private static void PlayMusic()
    {
        Sounds.AddFolder(Path.Combine(Content.Folder, "sounds"));
        Sounds.LoadBank("Home");
        // The sounds are posted from the callback, because they need the loaded bank.
        Sounds.LoadBank("Music", static _ =>
        {
            Sounds.Post("Music_Home");
            Sounds.Post("Ambience_Sea");
        });
    }
}
