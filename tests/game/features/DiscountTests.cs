namespace Game.Tests.Features;

public sealed class DiscountTests
{
    TestScreens _screens = null!;
    UIDiscountBox _box = null!;

    [SetUp]
    public void Open()
    {
        _screens = new();
        _box = new SceneObject("Box", _screens.root).Add<UIDiscountBox>();
        EventManager.instance.listSaleEvent.Clear();
        Add(SaleEvent_Type.Shop_Box, 20, hours: 24);
        Add(SaleEvent_Type.Gym_Goods, 30, hours: 1);
        Add(SaleEvent_Type.GearOptionChange_Coin, 90, hours: 0.5);
        _screens.Step();
    }

    [TearDown]
    public void Close() => _screens.Dispose();

    [Test]
    public void TheSaleThatEndsFirstCountsAndTheNextFollows()
    {
        var isOver = false;
        _box.Finished += () => isOver = true;
        _box.CheckDiscountEventList([SaleEvent_Type.Shop_Box, SaleEvent_Type.Gym_Goods]);
        Assert.That(_box.GetDiscountPrice(1000), Is.EqualTo(700));

        Pass(hours: 2);
        Assert.That((_box.GetDiscountPrice(1000), _box.sceneObject.active), Is.EqualTo((800, true)));
        Pass(hours: 24);
        Assert.That((_box.GetDiscountPrice(1000), _box.sceneObject.active, isOver), Is.EqualTo((1000, false, true)));
    }

    /// <summary>Of one kind alone, and of what stands beside a price: the first kind that is in the sale.</summary>
    [Test]
    public void WithItsSaleTheDiscountGoes()
    {
        _box.CheckDiscountEvent(SaleEvent_Type.Gym_Goods);
        var (sale, ends) = (MarkOf(SaleEvent_Type.Shop_Coin, SaleEvent_Type.Gym_Goods, SaleEvent_Type.Shop_Box), 0);
        sale.Finished += () => ends++;
        var node = sale.sceneObject;
        Assert.That((sale.IsSale, sale.GetDiscountedCost(1000), _box.GetDiscountPrice(1000), ends), Is.EqualTo((true, 700, 700, 0)));

        Pass(hours: 2);
        Assert.That((sale.IsSale, node.active, ends), Is.EqualTo((false, false, 1)));
        Assert.That((_box.GetDiscountPrice(1000), _box.sceneObject.active), Is.EqualTo((1000, false)));
    }

    /// <summary>However much else is in the sale.</summary>
    [Test]
    public void WhatIsNotInTheSaleBearsNoMark()
    {
        _box.CheckDiscountEvent(SaleEvent_Type.Shop_Coin);
        var (other, own) = (MarkOf(SaleEvent_Type.Shop_Coin), MarkOf(SaleEvent_Type.Gym_Goods));
        Assert.That((_box.IsOnSale, other.sceneObject.active, own.sceneObject.active), Is.EqualTo((false, false, true)));
        Assert.That((_box.GetDiscountPrice(1000), other.GetDiscountedCost(1000)), Is.EqualTo((1000, 1000)));
    }

    [TestCase(999, 15, 850)]
    [TestCase(30_000_000, 80, 6_000_000, Description = "more than 32 bits on the way")]
    public void FractionsStayInThePrice(int price, int rate, int expected)
    {
        _box.CurrentSaleEvent = new() { discount_rate = rate };
        Assert.That(_box.GetDiscountPrice(price), Is.EqualTo(expected));
    }

    void Add(SaleEvent_Type type, int rate, double hours) => EventManager.instance.listSaleEvent.Add(new()
    {
        event_type = $"{type}", discount_rate = rate, start_date = CommonUtil.UTCNow.AddHours(-1), end_date = CommonUtil.UTCNow.AddHours(hours),
    });

    /// <summary>Beside a price of these kinds.</summary>
    SaleEventObjectController MarkOf(params SaleEvent_Type[] kinds)
    {
        var node = new SceneObject("Sale", _screens.root) { active = false };
        var mark = node.Add<SaleEventObjectController>();
        mark.eventTypeList = kinds;
        node.active = true;
        _screens.Step(frames: 2);
        return mark;
    }

    void Pass(int hours)
    {
        _screens.Step(hours * 3600);
        _screens.Step(frames: 3);
    }
}
