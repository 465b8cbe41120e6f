using System.Numerics;

namespace Engine;

/// <summary>
/// Moves its object in fixed steps and keeps it out of shapes that stand still. Bodies do not push each other; they only
/// learn that they touch.
/// </summary>
public sealed class SolidBody : SceneComponent
{
    /// <summary>Units per second.</summary>
    public Vector3 velocity;

    /// <summary>It neither moves nor touches anything.</summary>
    public bool isAsleep { get; private set; }

    public void Sleep() => isAsleep = true;
    public void Wake() => isAsleep = false;

    protected override void Enabled() => GameLoop.Part<BodyRunner>().bodies.Add(this);
    protected override void Disabled() => GameLoop.Part<BodyRunner>().bodies.Remove(this);
}

/// <summary>Moves the bodies and tells who touches whom.</summary>
sealed class BodyRunner : FramePart
{
    /// <summary>So far apart, two that touched do so no longer.</summary>
    const float LoosenAt = 0.01f;
    const float Touching = 1e-4f;

    public readonly List<SolidBody> bodies = [];
    public readonly List<SolidShape> shapes = [];
    readonly List<Contact> _contacts = [];

    public override FrameStep step => FrameStep.Bodies;

    public override void Run()
    {
        if (bodies.Count == 0 && _contacts.Count == 0)
            return;

        foreach (var shape in shapes)
            shape.FindBody();
        for (var i = 0; i < bodies.Count; i++)
            if (!bodies[i].isAsleep)
                Move(bodies[i]);

        foreach (var contact in _contacts)
            contact.holds = false;
        FindContacts();
        for (var i = _contacts.Count - 1; i >= 0; i--)
        {
            var contact = _contacts[i];
            if (contact.holds)
                continue;
            _contacts.RemoveAt(i);
            contact.Tell(began: false);
        }
    }

    void Move(SolidBody body)
    {
        var transform = body.transform;
        if (body.velocity != default)
            transform.position += body.velocity * Clock.fixedStep;

        // In a corner the way out of one shape may lead into the next.
        for (var tries = 0; tries < 4; tries++)
        {
            var isFree = true;
            foreach (var own in shapes)
            {
                if (own.body != body)
                    continue;
                foreach (var other in shapes)
                {
                    if (other.body != null || Gap.Between(own, other) is not { distance: < 0 } gap)
                        continue;
                    transform.position -= gap.normal * gap.distance;
                    isFree = false;
                }
            }
            if (isFree)
                break;
        }
    }

    void FindContacts()
    {
        for (var i = 0; i < shapes.Count; i++)
        {
            for (var k = i + 1; k < shapes.Count; k++)
            {
                var (a, b) = (shapes[i], shapes[k]);
                if (a.body == b.body || a.body is { isAsleep: true } || b.body is { isAsleep: true })
                    continue;
                var gap = Gap.Between(a, b);
                if (gap.distance > LoosenAt)
                    continue;

                if (Known(a.owner, b.owner) is { } known)
                {
                    known.holds = true;
                }
                else if (gap.distance <= Touching)
                {
                    var contact = new Contact(a.owner, b.owner, gap);
                    _contacts.Add(contact);
                    contact.Tell(began: true);
                }
            }
        }
    }

    Contact? Known(SceneObject a, SceneObject b)
    {
        foreach (var contact in _contacts)
            if (contact.Joins(a, b))
                return contact;
        return null;
    }

    /// <summary>Two objects that touch, with as many of their shapes as it may be.</summary>
    sealed class Contact(SceneObject a, SceneObject b, Gap gap)
    {
        public bool holds = true;

        public bool Joins(SceneObject x, SceneObject y) => ReferenceEquals(a, x) && ReferenceEquals(b, y) || ReferenceEquals(a, y) && ReferenceEquals(b, x);

        public void Tell(bool began)
        {
            a.TellCollision(new(b.transform, gap.point, gap.normal), began);
            b.TellCollision(new(a.transform, gap.point, -gap.normal), began);
        }
    }
}
