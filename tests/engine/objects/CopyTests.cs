using System.Numerics;

namespace Engine.Tests;

public sealed class CopyTests
{
    sealed class Card : SceneComponent
    {
        public SceneObject? title, stranger;
        public Card? next;
        public List<Transform> places = [];
        public EventList onClick = new();
        [Runtime] public int shownTimes;
        public int price;

        void Buy(int count) => price += count;
    }

    [Test]
    public void ReferencesInsidePointIntoTheCopy()
    {
        using var loop = new TestLoop();
        var stranger = new SceneObject("Stranger");
        var card = new SceneObject("Card") { tag = "shop", layer = 3 }.Add<Card>();
        card.transform.localPosition = new(1, 2, 3);
        var title = new SceneObject("Title", card.transform) { active = false };
        card.title = title;
        card.stranger = stranger;
        card.next = card;
        card.places = [title.transform, stranger.transform];
        (card.shownTimes, card.price) = (7, 100);
        card.onClick.Bind(card, Callable.All(typeof(Card), "Buy")[0], 5);
        var shelf = new SceneObject("Shelf");

        var copy = card.sceneObject.Copy(shelf.transform).Get<Card>()!;
        copy.onClick.Run();

        Assert.That(copy.title, Is.SameAs(copy.transform[0].sceneObject).And.Not.SameAs(title));
        Assert.That((copy.next, copy.stranger), Is.EqualTo((copy, stranger)));
        Assert.That(copy.places, Is.EqualTo(new[] { copy.transform[0], stranger.transform }));
        Assert.That((copy.shownTimes, copy.price, card.price), Is.EqualTo((0, 105, 100)));
        Assert.That((copy.sceneObject.path, copy.sceneObject.tag, copy.sceneObject.layer, copy.title!.active), Is.EqualTo(("/Shelf/Card", "shop", 3, false)));
        Assert.That(copy.transform.localPosition, Is.EqualTo(new Vector3(1, 2, 3)));
    }
}
