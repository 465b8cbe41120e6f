-- The same player, who has nothing left: no money, no energy, no room, and everything that may be done so often a day, a week or a season is done.
-- It is noon of 11 February 2027, 639379440000000000; the day began at 639379008000000000, and 639394560000000000 is the end of the month.

update records set data = json_set(data, '$.Gold', 90, '$.BonusCash', 1, '$.FriendPoint', 0, '$.Stamina', 0, '$.StaminaUpdateTime', 639379440000000000, '$.GloveCost', 0,
  '$.RankerMatchPoint', 0, '$.RankerMatchUseCount', 5, '$.CrackerReportCount', 0, '$.InventoryMaxCount', 37, '$.SuperProtectTime', 639394560000000000) where name = 'ProfileData';
update records set data = json_set(data, '$.SCoin', 0, '$.option_change_point', 0, '$.boss_battle_ticket', 0) where name = 'PlayerWealth';
update records set data = json_set(data, '$.gym_point', 0, '$.last_charge_date', 639379440000000000, '$.last_spr_get_date', 639379440000000000) where name = 'PlayerWealthGymPoint';
update records set data = json_set(data, '$.Items', (select json_group_array(json(value)) from json_each(data, '$.Items') where value ->> 'ITEM_VALUE' = 1)) where name = 'Bag';
update records set data = '{"Owned":[]}' where name = 'ChoiceTickets';
update records set data = json_set(data, '$.Held', 0) where name = 'Tickets';

-- Sold out: the shelf of the day, what the shop sells only a few times, and all offers.
update records set data = json_set(data, '$.rotationProductBuyCount_1', 1, '$.rotationProductBuyCount_2', 3, '$.rotationProductBuyCount_3', 3, '$.rotationProductBuyCount_4', 1,
  '$.rotationProductBuyCount_5', 1, '$.rotationProductBuyCount_6', 2, '$.rotationProductBuyCount_7', 1, '$.currentRefreshCount', 5, '$.remainRefreshCount', 0) where name = 'ShopRotationInfoData';
update records set data = json_set(data, '$.Limited', json('[{"ProductID":30005,"BuyCount":1,"ExpireDate":3155378975999999999},{"ProductID":30011,"BuyCount":3,"ExpireDate":639394560000000000},
  {"ProductID":53001,"BuyCount":4,"ExpireDate":639394560000000000},{"ProductID":53002,"BuyCount":2,"ExpireDate":639394560000000000}]')) where name = 'ShopVisits';
update records set data = replace(data, '"Bought":0', '"Bought":9') where name = 'PlayerOffers';

-- Done for today: matches, bets, cars, reports, and films everywhere.
update records set data = json_set(data, '$.Counts[#]', json('{"What":"boss entry","Period":0,"Start":639379008000000000,"Times":3}'),
  '$.Counts[#]', json('{"What":"boxes fetched by car","Period":0,"Start":639379008000000000,"Times":9}'),
  '$.Counts[#]', json('{"What":"reports","Period":0,"Start":639379008000000000,"Times":3}'),
  '$.Counts[#]', json('{"What":"bet 30001","Period":0,"Start":639379008000000000,"Times":1}'),
  '$.Counts[#]', json('{"What":"bet 30002","Period":0,"Start":639379008000000000,"Times":1}')) where name = 'Tallies';
with recursive place(id) as (select 1 union all select id + 1 from place where id < 40)
  update records set data = json_object('Places', (select json_group_array(json_object('ID', id, 'Cooldown', 639379512000000000, 'Value', 0)) from place)) where name = 'WatchedFilms';
update records set data = json_set(data, '$.Day', 639379008000000000) where name = 'KnockoutRun';
update records set data = json_set(data, '$.FreeDay', 639379008000000000) where name = 'RivalRun';
update records set data = json_set(data, '$.RematchWaitTime', 639379512000000000) where name = 'PromoterMatchInfo';
update records set data = json_set(data, '$.Today.GiftCount', 99, '$.Today.MatchCount', 99, '$.Today.Release_FriendCount', 99) where name = 'FriendBook';
update records set data = replace(data, '"durability":', '"durability":0,"was":') where name = 'GymGoods';

-- All gifts are taken, and all boxes wait.
update records set data = json_set(data, '$.Daily', 639379008000000000, '$.Box', 639379008000000000, '$.Came', 639379008000000000, '$.Greeted', 639379008000000000, '$.Season', 15, '$.League', 58) where name = 'ClanClaims';
update records set data = replace(data, '"IsRewarded":false', '"IsRewarded":true') where name = 'HeldMissions';
update records set data = replace(data, '"reward":false', '"reward":true') where name = 'SeasonRun';
update records set data = json_set(data, '$.box1_id', 102, '$.box1_state', 1) where name = 'PlayerTimeBox';
update records set data = '{"Letters":[],"LastId":429,"HasNews":false,"NoFilmBefore":0}' where name = 'LetterBox';
