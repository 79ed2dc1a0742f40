using Vantor.Game.RenderInstantiate;
using Vantor.Tests.Core;

namespace Vantor.Tests.Render;

/// <summary>
/// Tests the renderer for many copies of a small model. The model is a crate with a lid and a sign. The renderer doesn't support the sign's shader.
/// </summary>
public sealed class InstancedTests : IDisposable
{
    private readonly BareEngine _engine = new();
    private readonly RenderInstantiateSystem _system;
    private readonly SceneObject _source = new("crate");

    public InstancedTests()
    {
        Log.Enabled = false; // without bundles, the system logs that its shader properties are missing
        _system = RenderInstantiateSystem.Instance;
        Log.Enabled = true;
        // pEnableForGI says that each copy can have its own colour.
        _system.SetPropertyCollector(new ShaderPropertyCollector
        {
            serailizeableList = [new() { shaderName = "Lit", properties = [new() { pName = "_TeamColor", pType = EMaterialPropertyType.Vector4, pEnableForGI = true }] }],
        });
        var lit = new Material(Shader.Find("Lit")!);
        AddMeshRenderer(_source, lit);
        AddMeshRenderer(new SceneObject("lid", new Transform(), _source.Transform), lit).Transform.LocalPosition = Vector3.UnitY;
        AddMeshRenderer(new SceneObject("sign", new Transform(), _source.Transform), new Material(Shader.Find("Unlit")!));
    }

    public void Dispose()
    {
        Device.HasInstancing = true;
        _engine.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Each_copy_has_its_own_position_colour_and_visibility(bool hasInstancing)
    {
        Device.HasInstancing = hasInstancing;
        var first = _system.Instantiate(_source, new Vector3(5, 0, 0), Quaternion.Identity)!;
        var second = _system.Instantiate(_source)!;

        Assert.Equal(2, first.rendersCount); // the crate and the lid
        Assert.Same(first.raw, second.raw); // both copies have the same template
        Assert.Equal(new Vector3(5, 1, 0), first.FindRenderObject("lid")!.trans.position);
        Assert.Null(first.FindRenderObject("sign"));
        Assert.Equal(4, CountVisibleParts());

        var lid = first.FindRenderObject("lid")!;
        lid.SetMaterialProperty("_TeamColor", Vector4.One);
        Assert.True(lid.GetMaterialProperty<Vector4>("_TeamColor", out var color) && color == Vector4.One);
        Assert.True(second.FindRenderObject("lid")!.GetMaterialProperty("_TeamColor", out color) && color != Vector4.One);
        lid.SetMaterialProperty("_Unknown", 1f);
        Assert.False(lid.GetMaterialProperty<float>("_Unknown", out _));

        first.FindRenderObject("")!.SetActive(false); // hides the crate and its lid
        Assert.Equal(2, CountVisibleParts());
        first.FindRenderObject("")!.SetActive(true); // shows only the crate: each part must be shown separately
        Assert.Equal(3, CountVisibleParts());
        second.DestroySelf();
        Assert.Equal(1, CountVisibleParts());
    }

    [Fact]
    public void Unused_templates_and_batches_are_released_after_two_seconds()
    {
        var copy = _system.Instantiate(_source)!;
        Pass(3);
        // processor_gi draws the copies if the device supports instancing.
        Assert.Equal((1, 1), (_system.processor_gi!.TemplateCount, _system.processor_gi.BatchCount));
        copy.DestroySelf();
        Pass(3);
        Assert.Equal((0, 0), (_system.processor_gi.TemplateCount, _system.processor_gi.BatchCount));
        Assert.Equal(2, _system.Instantiate(_source)!.rendersCount);
    }

    [Fact]
    public void Batch_holds_1023_parts_and_fills_its_lowest_gap_first()
    {
        var copies = Enumerable.Range(0, 600).Select(_ => _system.Instantiate(_source)!).ToArray();
        Assert.Equal(2, _system.processor_gi!.BatchCount); // for 1,200 parts with one mesh and one material

        copies[3].renders[1].SetActive(false);
        Assert.Equal(-1, copies[3].renders[1].index); // hidden parts have no place in a batch
        copies[3].renders[1].SetActive(true);
        Assert.Equal(7, copies[3].renders[1].index); // its old place, counted from 0: the second part of the fourth copy
        Assert.Equal(1200, CountVisibleParts());
    }

    /// <summary>A dummy is a scene object that moves a copy along with it.</summary>
    [Fact]
    public void Copy_moves_with_its_dummy_and_is_destroyed_with_it()
    {
        var dummy = _system.InstantiateWithDummy(_source, new Vector3(0, 0, 9), Quaternion.Identity)!;
        var copy = dummy.renderRoot!;
        Assert.Same(dummy, copy.CreateDummy());
        Assert.NotNull(dummy.Transform.Find("sign")!.GetComponent<MeshRenderer>()); // the sign keeps its own renderer
        Pass(0.1);
        Assert.Equal(new Vector3(0, 1, 9), copy.FindRenderObject("lid")!.trans.position);
        EngineObject.Destroy(dummy.Owner);
        Pass(0.1);
        Assert.Equal(0, copy.rendersCount);
        Assert.Null(_system.Instantiate(null));
    }

    [Fact]
    public void Child_transform_follows_its_parent_and_is_updated_after_it()
    {
        var parent = new TransformComponent(new SceneObject("parent").Transform);
        var child = new TransformComponent(new SceneObject("child").Transform);
        child.SetParent(parent);
        child.SetPosition(Vector3.UnitX);
        var updates = new List<string>();
        parent.onApplyToMatrix += () => updates.Add("parent");
        child.onApplyToMatrix += () => updates.Add("child");

        parent.SetPositionAndRotationAndScale(new Vector3(10, 0, 0), Rotations.FromEuler(0, 90, 0), new Vector3(2));
        parent.SetPosition(new Vector3(10.000001f, 0, 0)); // too small a change to be reported

        Assert.Equal(["parent", "child"], updates);
        Assert.True(Vector3.Distance(new Vector3(10, 0, -2), child.position) < 1e-4f);
        Assert.Equal((Vector3.UnitX, new Vector3(2)), (child.localPosition, Vector3.Round(child.scale)));
        parent.SetSelfActive(false);
        Assert.False(child.active);
        Assert.Same(child, parent.GetChild([0]));
        Assert.Null(parent.GetChild([0, 0]));
    }

    /// <summary>On devices without instancing, parts are drawn together if they have the same hash. The hashed text describes how a part looks.</summary>
    [Fact]
    public void Text_hash_is_stable_and_never_negative()
    {
        Assert.Equal((0, 97, 12805), (REID.BKDR_Hash(""), REID.BKDR_Hash("a"), REID.BKDR_Hash("ab")));
        Assert.True(REID.BKDR_Hash(new string('龍', 100)) >= 0);
    }

    /// <summary>Returns the number of visible parts. Devices with instancing draw them as MeshCopies, others with a ParticleSystem.</summary>
    private int CountVisibleParts()
    {
        var count = 0;
        foreach (var batch in _system.Owner.GetComponentsInChildren<ParticleSystem>())
        {
            count += batch.Count;
        }
        foreach (var batch in _system.Owner.GetComponentsInChildren<MeshCopies>())
        {
            count += batch.ShownCount;
        }
        return count;
    }

    private void Pass(double seconds)
    {
        const double frame = 0.05;
        for (var left = seconds; left > 0; left -= frame)
        {
            _engine.RunFrame(frame);
        }
    }

    /// <summary>Makes an object visible by adding a MeshRenderer. Returns the object.</summary>
    private static SceneObject AddMeshRenderer(SceneObject owner, Material material)
    {
        var renderer = owner.AddComponent<MeshRenderer>();
        (renderer.Mesh, renderer.SharedMaterial) = (Mesh.Quad, material);
        return owner;
    }
}
